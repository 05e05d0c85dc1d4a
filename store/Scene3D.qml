import QtQuick
import QtQuick3D

// A 3D view in canvas units. Qt renders a View3D at the resolution of its own size, even if it's scaled. So
// the view is as large as it appears in the window, and its scale cancels out the canvas's.
Item {
  id: room
  default property alias things: view.data
  property alias importScene: view.importScene
  readonly property real seen: Window.contentItem?.children[0].scale ?? 1  // scale of the canvas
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
