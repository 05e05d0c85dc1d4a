import QtQuick
import QtQuick3D

// A 3D view that stays sharp when the app is scaled to fit the window. Qt renders a View3D at its unscaled
// size, so the View3D gets the size that it has on screen, and its own scale cancels out the app's.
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
    environment: SceneEnvironment {
      backgroundMode: SceneEnvironment.Transparent
      antialiasingMode: SceneEnvironment.MSAA
    }
    PerspectiveCamera { fieldOfView: 25; z: root.height / 2 / Math.tan(fieldOfView * Math.PI / 360) }
  }
}
