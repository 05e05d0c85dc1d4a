import QtQuick
import Auctions
import Ui

// Shows the time left in an auction, or its result. In the last hour, it pulses every second.
AuctionStatusBase {
  id: status
  property real fontSize: 78
  readonly property bool isRunning: state === AuctionStatusBase.Running
  readonly property bool isPlain: isRunning && !isUrgent
  readonly property color tint: isUrgent ? Theme.red
                                         : [Theme.night, Theme.cyan, Theme.red, Theme.green][state]
  implicitWidth: pill.width
  implicitHeight: pill.height
  onTicked: if (isUrgent) pulse.restart()
  SequentialAnimation {
    id: pulse
    NumberAnimation { target: pill; property: "scale"; to: 1.09; duration: 90; easing.type: Easing.OutQuad }
    NumberAnimation { target: pill; property: "scale"; to: 1; duration: 420; easing.type: Easing.OutQuad }
  }
  Rectangle {
    id: pill
    readonly property real sidePadding: status.isPlain ? 0 : 32
    anchors.right: parent.right
    width: label.x + label.implicitWidth + sidePadding
    height: 2 * Math.ceil(label.implicitHeight / 2) + (status.isPlain ? 0 : 16)
    radius: Math.min(56, height / 2 - 1)
    color: status.isPlain ? "transparent" : status.isRunning ? "#b3140a26" : status.tint
    border { color: status.tint; width: status.isPlain ? 0 : 6 }
    Icon {
      id: clock
      name: "clock"
      visible: status.isRunning
      x: pill.sidePadding
      width: status.fontSize * 0.74; height: width
      anchors.verticalCenter: parent.verticalCenter
      color: status.isUrgent ? Theme.red : Theme.ink
    }
    Caption {
      id: label
      text: status.text
      x: pill.sidePadding + (clock.visible ? clock.width + 14 : 0)
      anchors.verticalCenter: parent.verticalCenter
      alignment: Qt.AlignHCenter
      fontSize: status.isRunning ? status.fontSize : 50
      color: status.isRunning || status.state === AuctionStatusBase.Expired ? Theme.ink : Theme.night
    }
  }
}
