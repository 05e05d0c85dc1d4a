import QtQuick
import Engine
import Ui
import QtQuick3D

// A 3D box, for devices with a GPU. Its front fills the item.
Item {
  id: box
  property sprite art  // image on both sides of the lid
  property color color
  property real lid: 0  // 0: closed, 1: open
  property real turn: 0  // rotation around the vertical axis, in degrees
  readonly property real depth: width * 0.62

  component Board: Model {
    id: board
    property vector3d size
    property color color
    source: "#Cube"
    scale: size.times(0.01)
    materials: PrincipledMaterial { baseColor: board.color; roughness: 0.55 }
  }
  component Print: Model {
    id: print3D
    property Item art
    source: "#Rectangle"
    scale: Qt.vector3d(art.width / 100, art.height / 100, 1)
    materials: PrincipledMaterial { roughness: 0.45; baseColorMap: ItemTexture { sourceItem: print3D.art } }
  }

  BoxSide { id: front; visible: false; width: box.width; height: box.height; color: box.color }
  BoxSide { id: top; visible: false; width: box.width; height: box.depth; color: box.color; art: box.art }

  Rectangle {
    id: glow
    visible: false
    width: 64; height: 64
    gradient: Gradient {
      GradientStop { position: 0; color: Theme.gold }
      GradientStop { position: 1; color: Theme.glow }
    }
  }

  Scene3D {
    anchors.centerIn: parent
    width: parent.width * 2
    height: parent.height * 3.6
    DirectionalLight { eulerRotation: Qt.vector3d(-35, -25, 0); brightness: 1.6; ambientColor: "#606060" }
    Node {
      y: box.height / 2
      eulerRotation.x: 24
      Node {  // center of the box's opening
        z: -box.depth / 2
        eulerRotation.y: box.turn
        Node {
          y: -box.height / 2
          Board { z: box.depth / 2 - 8; size: Qt.vector3d(box.width, box.height, 14); color: box.color }
          Print { z: box.depth / 2; art: front }
          Board {
            z: 8 - box.depth / 2
            size: Qt.vector3d(box.width, box.height, 14)
            color: Qt.darker(box.color, 1.3)
          }
          Board {
            x: 8 - box.width / 2
            size: Qt.vector3d(14, box.height, box.depth - 30)
            color: Qt.darker(box.color, 1.3)
          }
          Board {
            x: box.width / 2 - 8
            size: Qt.vector3d(14, box.height, box.depth - 30)
            color: Qt.darker(box.color, 1.3)
          }
        }
        Model {  // light from inside the box
          source: "#Rectangle"
          y: -50
          eulerRotation.x: -90
          scale: Qt.vector3d((box.width - 30) / 100, (box.depth - 30) / 100, 1)
          materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            baseColorMap: ItemTexture { sourceItem: glow }
          }
        }
        Node {
          z: -box.depth / 2
          eulerRotation.x: -112 * box.lid
          Board {
            y: 8
            z: box.depth / 2
            size: Qt.vector3d(box.width + 20, 16, box.depth + 20)
            color: Qt.lighter(box.color, 1.15)
          }
          Print { y: 18; z: box.depth / 2; eulerRotation.x: -90; art: top }
          Print { y: -2; z: box.depth / 2; eulerRotation.x: 90; art: top }
        }
      }
    }
  }
}
