import QtQuick
import Engine
import Shell
import Ui

NotificationCellView {
  id: cell
  descriptionText: description
  sentTimeText: sentTime
  implicitHeight: 216

  Tappable {
    id: surface
    anchors { fill: parent; leftMargin: 24; rightMargin: 24; bottomMargin: 20 }
    sound: "generic_tab_2"
    onClicked: cell.OnButtonAction()
    Panel {
      anchors.fill: parent
      radius: 28
      color: surface.isPressed ? Theme.raised : Theme.night
    }
    Item {
      anchors { fill: parent; margins: 28 }
      opacity: cell.isRead ? 2 / 3 : 1
      Icon {
        id: kind
        name: cell.isChat ? "chat" : "bell"
        color: cell.isRead ? Theme.dim : Theme.gold
        width: 76; height: 76
        anchors.verticalCenter: parent.verticalCenter
      }
      Label {
        id: description
        anchors { left: kind.right; leftMargin: 28; right: sentTime.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
        fontSize: 38
        wrap: true
        maximumLineCount: 3
      }
      Label { id: sentTime; anchors.right: parent.right; color: Theme.dim; fontSize: 32 }
    }
  }
}
