import QtQuick
import Account
import Shell
import Ui

SceneHandler {
  id: scene
  mainCanvas: landing
  topCanvas: top

  Backdrop { anchors.fill: parent }

  LaunchScreen {
    id: landing
    anchors.fill: parent
    go_LaunchScreenPanel: panel
    contentTransformForCarouselBanners: banners
    dotsPanelTransform: dots
    launchPageScroll: pager

    Item {
      id: panel
      anchors.fill: parent

      LaunchScreenPageScroll {
        id: pager
        content: banners
        width: parent.width
        anchors { top: parent.top; bottom: dots.top; bottomMargin: 56 }
        Item { id: banners; width: childrenRect.width; height: parent.height }
      }
      Row {
        id: dots
        height: 24
        spacing: 22
        anchors { horizontalCenter: parent.horizontalCenter; bottom: buttons.top; bottomMargin: 84 }
      }
      Column {
        id: buttons
        spacing: Theme.gap
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 130 }
        Button {
          caption: "NEW USER"
          width: 1120; height: 168
          fontSize: 82
          onClicked: landing.NewUserButtonAction()
        }
        Button {
          caption: "EXISTING USER"
          kind: Button.Secondary
          width: 1120; height: 168; fontSize: 82
          onClicked: landing.ExistingUserButtonAction()
        }
      }
    }
  }
  Item { id: top; anchors.fill: parent; z: 1 }
}
