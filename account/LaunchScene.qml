import QtQuick
import Account
import Shell
import Ui

SceneHandler {
  id: scene
  mainCanvas: main
  topCanvas: top

  Backdrop { anchors.fill: parent }
  Item {
    id: main
    anchors.fill: parent
    LoadingView {
      id: view
      anchors.fill: parent
      loadingBar: bar
      scene: scene

      Wordmark {
        anchors {
          horizontalCenter: parent.horizontalCenter
          verticalCenter: parent.verticalCenter
          verticalCenterOffset: -160
        }
        slogan: "COLLECT  •  TRADE  •  PLAY"
      }
      LoadingBar {
        id: bar
        triggerOnComplete: true
        width: 1040; height: 62
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 360 }
        Rectangle {
          anchors.fill: parent
          radius: height / 2
          color: Theme.night
          border { color: Theme.line; width: 3 }
        }
        Rectangle {
          x: 8; y: 8
          width: Math.max(height, (parent.width - 16) * bar.fill); height: parent.height - 16
          radius: height / 2
          gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Theme.gold }
            GradientStop { position: 1; color: Theme.glow }
          }
        }
      }
      Caption {
        anchors { horizontalCenter: parent.horizontalCenter; top: bar.bottom; topMargin: 36 }
        fontSize: Theme.note
        color: Theme.dim
        text: "WARMING UP  " + Math.round(bar.fill * 100) + "%"
      }
    }
  }
  Item { id: top; anchors.fill: parent }
}
