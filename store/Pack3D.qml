import QtQuick
import Engine
import Ui
import QtQuick3D

// A 3D pack, for devices with a GPU. Its top strip comes off when the pack is opened.
Item {
  id: pack
  property alias bottomArt: bottom.sprite  // image of the pack below the strip
  property alias topArt: top.sprite  // image of the strip
  property real tear: 0  // 0: closed, 0.5: the top strip is off, 1: the strip has flown away
  property real shake: 0  // horizontal offset while shaking, from -1 (left) to 1 (right)
  property real turn: 0  // rotation around the vertical axis, in degrees
  property real squeeze: 0  // 0: normal, 1: the pack has sunk and disappeared
  readonly property real cut: Math.min(1, tear * 2) * 1.1
  readonly property real flight: Math.max(0, tear * 2 - 1)
  readonly property real seam: 0.893  // lower edge of the strip, as a fraction of the pack's height
  implicitWidth: 700
  implicitHeight: width * 1.4

  // The artwork on one part of the pack: an image, or a plain wrapper if there is none.
  component Print: FocusScope {
    id: part
    property alias sprite: picture.sprite
    property real above: 0  // distance from the pack's top edge to this item's top edge
    visible: false
    PackWrapper {
      visible: picture.sprite.isNull
      y: -part.above
      width: part.width; height: width * 1.4
      title: ""
    }
    Picture { id: picture; anchors.fill: parent; fill: Picture.Stretch }
  }
  component Foil: Model {
    id: foil
    property Print art
    // The foil's lower and upper edges, as fractions of the pack's height, measured from the bottom.
    property real lower: 0
    property real upper: 1
    property real cut
    property vector2d size
    source: "#Sphere"
    materials: CustomMaterial {
      shadingMode: CustomMaterial.Unshaded
      cullMode: Material.NoCulling
      vertexShader: "foil.vert"
      fragmentShader: "foil.frag"
      property real lower: foil.lower
      property real upper: foil.upper
      property real cut: foil.cut
      property vector2d size: foil.size
      property TextureInput art: TextureInput { texture: ItemTexture { sourceItem: foil.art } }
    }
  }

  Print { id: bottom; width: pack.width * 2; height: pack.height * 2 * pack.seam; above: top.height }
  Print { id: top; width: pack.width * 2; height: pack.height * 2 * (1 - pack.seam) }

  // Declared outside the view, because destroying a view frees resources that the textures of its child nodes
  // still need.
  Node {
    id: scene
    x: pack.width * 0.03 * pack.shake
    y: -pack.height * pack.squeeze * pack.squeeze
    scale.y: 1 - 0.3 * pack.squeeze
    eulerRotation: Qt.vector3d(4, pack.turn + 8 * pack.shake, -3 * pack.shake)
    Foil { art: bottom; upper: pack.seam; cut: pack.cut; size: Qt.vector2d(pack.width, pack.height) }
    Foil {
      art: top
      lower: pack.seam
      cut: pack.cut
      size: Qt.vector2d(pack.width, pack.height)
      visible: pack.flight < 1
      x: pack.width * 0.7 * pack.flight
      y: pack.height * pack.flight * (0.9 - 0.5 * pack.flight)
      z: 300 * pack.flight
      eulerRotation: Qt.vector3d(0, 50 * pack.flight, -80 * pack.flight)
    }
  }
  Scene3D {
    anchors.centerIn: parent
    width: parent.width * 2.2  // extra space for the top strip, which flies off when the pack is opened
    height: parent.height * 2
    opacity: Math.min(1, (1 - pack.squeeze) * 3)
    importScene: scene
  }
}
