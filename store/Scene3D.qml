import QtQuick
import QtQuick3D

// A 3D view that stays sharp when the canvas is scaled. Qt renders a View3D at its unscaled size, so the
// View3D gets its final size in the window, and its scale cancels out the canvas's scale.
Item {
  id: root
  default property alias items: view.data
  property alias importScene: view.importScene
  readonly property real canvasScale: Window.contentItem?.children[0].scale ?? 1
  View3D {
    id: view
    anchors.centerIn: parent
    width: root.width * root.canvasScale
    height: root.height * root.canvasScale
    scale: 1 / root.canvasScale
    environment: SceneEnvironment { backgroundMode: SceneEnvironment.Transparent; antialiasingMode: SceneEnvironment.MSAA }
    PerspectiveCamera { fieldOfView: 25; z: root.height / 2 / Math.tan(fieldOfView * Math.PI / 360) }
  }
}
