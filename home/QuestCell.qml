pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Home
import Ui

// A quest in the list. From left to right: the reward, the task with its progress, and the button that claims
// the reward or opens the screen where the task can be completed.
QuestCell {
  id: cell
  readonly property bool isRunning: state === QuestCell.Running
  readonly property bool isClaimable: state === QuestCell.Completed
  readonly property bool isClaimed: state === QuestCell.Claimed
  icon: icon
  Panel {
    id: panel
    anchors {
      fill: parent
      leftMargin: Theme.margin
      rightMargin: Theme.margin
      topMargin: 11
      bottomMargin: 11
    }
    color: cell.isClaimable ? "#3a2368" : "#1a1640"
    border { color: cell.isClaimable ? Theme.glow : "#3d3478"; width: cell.isClaimable ? 7 : 3 }

    QuestGoPanel {
      visible: !cell.isClaimable && !cell.isClaimed
      anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
      place: cell.place
      canGo: cell.isGoButtonActive
      glowWidth: 700
      onGoTapped: cell.TapAction()
    }
    Button {
      visible: cell.isClaimable
      anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 26 }
      width: 358
      caption: "CLAIM"
      fontSize: 110
      onClicked: cell.ClaimButtonAction()
    }
    Column {
      visible: cell.isClaimed
      x: parent.width - 384; width: 384
      anchors.verticalCenter: parent.verticalCenter
      Icon {
        name: "check"
        color: Theme.green
        width: 130; height: 130
        stroke: 3
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Caption {
        text: "CLAIMED"
        color: Theme.green
        fontSize: 76
        anchors.horizontalCenter: parent.horizontalCenter
      }
    }

    Item {
      anchors.fill: parent
      opacity: cell.isRunning || cell.isClaimable ? 1 : 0.5
      Item {
        width: 360; height: parent.height
        Glow {
          x: -80; y: -130
          width: 520; height: 520
          color: Theme.glow
          opacity: cell.isClaimable ? 0.7 : 0.3
        }
        CoinHeap { visible: cell.prizeKind === "coins"; x: 50; y: 14; width: 260; height: 180 }
        PackFace {
          visible: cell.prizeKind === "pack"
          width: 132
          x: 114; y: 8
          rotation: -8
          title: cell.prizeText
          upper: "#5b83f5"
          lower: "#1b2f86"
        }
        Picture { id: icon; visible: cell.prizeKind === ""; width: 180; height: 180; x: 90; y: 14 }
        Caption {
          x: 20; y: 200
          width: 320; height: 72
          text: cell.prizeText
          upperCase: true
          alignment: Qt.AlignCenter
          bestFit: true
          fontSize: 70
          color: Theme.glow
        }
        Caption {
          x: 20; y: 266
          width: 320; height: 52
          text: cell.otherRewardsText
          upperCase: true
          alignment: Qt.AlignCenter
          bestFit: true
          fontSize: 50
          color: "#c9b6ff"
        }
      }
      ButtonBase {
        objectName: "info"
        x: 360
        width: 690; height: 212
        opacity: isPressed ? 0.6 : 1
        onClicked: cell.ShowInfoPopUp()
        Caption { x: 16; y: 22; width: 570; height: 116; text: cell.titleText; bestFit: true; fontSize: 104 }
        Label { x: 18; y: 140; width: 660; text: cell.descriptionText; color: Theme.soft }
        Icon { name: "info"; color: Theme.dim; width: 56; height: 56; x: 616; y: 40 }
      }
      Caption {
        id: count
        x: 376; y: 224
        text: cell.countText
        fontSize: 92
        color: cell.progress === 1 ? Theme.green : Theme.ink
      }
      ProgressBar {
        id: bar
        anchors {
          left: count.right
          leftMargin: 24
          right: time.visible ? time.left : parent.right
          rightMargin: time.visible ? 30 : 414
          verticalCenter: count.verticalCenter
        }
        height: 36
        value: cell.progress
        Repeater {
          model: cell.steps > 1 && cell.steps < 8 ? cell.steps - 1 : 0
          Rectangle {
            required property int index
            x: bar.width * (index + 1) / cell.steps - 6
            width: 12; height: bar.height
            color: panel.color
          }
        }
      }
      Row {
        id: time
        visible: !cell.isClaimable && !cell.isClaimed
        anchors { right: parent.right; rightMargin: 414; verticalCenter: count.verticalCenter }
        spacing: 12
        Icon {
          name: "clock"
          color: cell.isRunning ? Theme.soft : Theme.red
          width: 48; height: 48
          anchors.verticalCenter: parent.verticalCenter
        }
        Caption {
          text: cell.isRunning ? cell.timerText : "EXPIRED"
          color: cell.isRunning ? Theme.soft : Theme.red
          fontSize: 54
        }
      }
    }
  }
}
