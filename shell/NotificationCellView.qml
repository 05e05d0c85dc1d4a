import QtQuick
import Engine
import Shell
import Ui

// A notification that looks like a ticket. The ticket is torn once the user has opened it.
NotificationCellView {
  id: cell
  implicitHeight: 260

  Tappable {
    id: surface
    anchors { fill: parent; leftMargin: 16; rightMargin: 12 }
    sound: "generic_tab_2"
    scale: isPressed ? 0.97 : 1
    onClicked: cell.OnButtonAction()
    Ticket {
      anchors.fill: parent
      color: cell.color
      icon: cell.isChat ? "chat" : "bell"
      time: cell.sentTime
      torn: cell.isRead ? 1 : 0
      Behavior on torn {
        enabled: cell.isTapped
        NumberAnimation { duration: 180; easing.type: Easing.OutBack }
      }
    }
    Label {
      text: cell.descriptionText
      x: 278
      width: parent.width - x - 50; height: parent.height
      alignment: Qt.AlignVCenter
      fontSize: 51
      wrap: true
      maximumLineCount: 3
      opacity: cell.isRead ? 2 / 3 : 1
    }
  }
}
