import QtQuick
import Celebration
import Home
import Ui

StreakRewardPopUpView {
  id: view
  dailyStreaks: days
  offeredDay: today
  claimButton: claim
  tutorial: hint
  onClaimed: today.playClaimed()
  Scrim { color: "#e605070f" }
  Column {
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.margin
    spacing: 70
    Caption {
      visible: today.day > 1
      text: today.day + " DAYS IN A ROW"
      fontSize: 150
      color: Theme.glow
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Item {
      z: -1
      width: parent.width
      height: today.height
      Rays { width: 1900; height: width; anchors.centerIn: parent; color: Theme.glow; opacity: 0.5 }
      StreakDay { id: today; enabled: false; width: 520; anchors.horizontalCenter: parent.horizontalCenter }
    }
    SevenDays { id: days; enabled: false; width: parent.width }
    Label {
      id: hint
      width: parent.width
      wrap: true
      alignment: Qt.AlignHCenter
      color: Theme.soft
      text: "Come back tomorrow! Keep your streak going for more rewards."
    }
    Button {
      id: claim
      width: 700
      isDefault: true
      opacity: enabled ? 1 : 0
      caption: "CLAIM"
      anchors.horizontalCenter: parent.horizontalCenter
      onClicked: view.OnCloseAction()
    }
  }
}
