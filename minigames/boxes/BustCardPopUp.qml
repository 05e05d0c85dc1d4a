import QtQuick
import Boxes
import Engine
import Store
import Ui

BustCardPopUp {
  id: foul
  z: 20

  Scrim { color: "#b8140309" }
  Column {
    anchors {
      horizontalCenter: parent.horizontalCenter
      bottom: answers.top
      bottomMargin: (answers.y - height) / 3
    }
    width: parent.width - 2 * Theme.margin
    spacing: 44
    Picture {
      anchors.horizontalCenter: parent.horizontalCenter
      source: "Images/RewardIcons/Fumble_Reward"
      width: Math.min(300, foul.height * 0.12)
      height: width
      radius: width / 2
    }
    Caption {
      anchors.horizontalCenter: parent.horizontalCenter
      text: "FOUL!"
      fontSize: 200
      color: Theme.red
    }
    Column {
      width: parent.width
      spacing: 18
      visible: !foul.isFree
      Caption {
        anchors.horizontalCenter: parent.horizontalCenter
        text: "AT STAKE"
        fontSize: Theme.note
        color: Theme.dim
      }
      MysteryCounters {
        width: parent.width
        border.color: Theme.red
        totals: [foul.totalCoins, foul.totalPack, foul.totalSleeves, foul.totalVIP]
      }
    }
    Caption { width: parent.width; alignment: Qt.AlignHCenter; wrap: true; text: foul.description }
  }
  // The buttons are below the boxes, so that a user who is still tapping a box doesn't hit a button by
  // mistake.
  Row {
    id: answers
    anchors.horizontalCenter: parent.horizontalCenter
    y: foul.height - 333
    spacing: Theme.gap
    Button {
      visible: !foul.isFree
      width: 560
      kind: Button.Secondary
      caption: "QUIT"
      onClicked: foul.OnQuitAction()
    }
    PriceButton {
      objectName: "pay"
      width: 640
      price: foul.buttonText
      isForCoins: foul.isPrice
      isDefault: true
      onClicked: foul.OnCoinPlayAction()
    }
  }
}
