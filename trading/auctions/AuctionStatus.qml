import QtQuick
import Auctions
import Ui

AuctionStatusBase {
  id: status
  readonly property bool isRunning: state === AuctionStatusBase.Running
  readonly property color tone: [Theme.night, Theme.cyan, Theme.red, Theme.green][state]
  word: word
  implicitWidth: pill.width
  implicitHeight: pill.height
  Rectangle {
    id: pill
    anchors.right: parent.right
    width: word.implicitWidth + (clock.visible ? 130 : 60)
    height: word.implicitHeight + 16
    radius: Math.min(37, height / 2)
    color: status.isRunning ? "transparent" : status.tone
    border { color: status.isRunning ? Theme.line : status.tone; width: 3 }
    Icon { id: clock; name: "clock"; visible: status.isRunning; x: 26; width: 46; height: 46; anchors.verticalCenter: parent.verticalCenter; color: Theme.dim }
    Caption {
      id: word
      anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
      alignment: Qt.AlignHCenter
      fontSize: 50
      color: status.isRunning || status.state === AuctionStatusBase.Expired ? Theme.ink : Theme.night
    }
  }
}
