import QtQuick
import QtQuick3D

// Room for a thing in 3D. One unit in it is one of the canvas. Qt draws a view in as many dots as it has units, however
// it is scaled; so this one is as large as what is seen, and scaled back.
Item {
  id: room
  default property alias things: view.data
  property alias importScene: view.importScene
  readonly property real seen: Window.contentItem?.children[0].scale ?? 1  // the canvas's
  View3D {
    id: view
    anchors.centerIn: parent
    width: room.width * room.seen
    height: room.height * room.seen
    scale: 1 / room.seen
    environment: SceneEnvironment { backgroundMode: SceneEnvironment.Transparent; antialiasingMode: SceneEnvironment.MSAA }
    PerspectiveCamera { fieldOfView: 25; z: room.height / 2 / Math.tan(fieldOfView * Math.PI / 360) }
  }
}
