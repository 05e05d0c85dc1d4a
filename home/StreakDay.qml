pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Home
import Ui

// Set only the width: the height and all contents scale with it.
StreakRewardCell {
  id: cell
  readonly property bool isClaimable: isReached && !isClaimed
  readonly property real unit: width / 190
  implicitHeight: width * 1.21
  onClaimShown: playClaimed()

  function playClaimed() { claimAnimation.restart(); }

  ButtonBase {
    anchors.fill: parent
    enabled: cell.isClaimable
    onClicked: cell.tapped()
    Rectangle {
      anchors.fill: parent
      radius: 28 * cell.unit
      gradient: Gradient {
        GradientStop { position: 0; color: cell.isClaimable ? "#ffb24a" : Theme.court }
        GradientStop { position: 1; color: cell.isClaimable ? "#f07f13" : Theme.court }
      }
      border {
        color: cell.isClaimable ? Theme.glow : cell.isReached ? Theme.green : Theme.line
        width: (cell.isReached ? 6 : 3) * cell.unit
      }
    }
    Row {
      id: gifts
      anchors.horizontalCenter: parent.horizontalCenter
      y: 22 * cell.unit
      spacing: 6 * cell.unit
      opacity: cell.isClaimable ? 1 : cell.isClaimed ? 0.35 : 0.7
      Icon {
        visible: cell.hasManyRewards
        name: "gift"
        color: cell.isClaimable ? Theme.night : Theme.glow
        width: 120 * cell.unit; height: width
      }
      Repeater {
        model: cell.rewards
        Column {
          id: gift
          required property var modelData
          Picture {
            sprite: gift.modelData.picture
            width: (cell.rewards.length > 1 ? 78 : 92) * cell.unit
            height: 92 * cell.unit
          }
          Caption {
            text: gift.modelData.count
            fontSize: 42 * cell.unit
            color: cell.isClaimable ? Theme.night : Theme.ink
            anchors.horizontalCenter: parent.horizontalCenter
          }
        }
      }
    }
    Icon {
      visible: cell.isClaimed
      name: "check"
      color: Theme.green
      stroke: 3
      width: 96 * cell.unit; height: width
      anchors.horizontalCenter: parent.horizontalCenter
      y: 30 * cell.unit
    }
    Caption {
      anchors {
        horizontalCenter: parent.horizontalCenter
        bottom: parent.bottom
        bottomMargin: 14 * cell.unit
      }
      text: cell.day ? "DAY " + cell.day : ""
      fontSize: 40 * cell.unit
      color: cell.isClaimable ? Theme.night : cell.isReached ? Theme.green : Theme.dim
    }
  }
  SequentialAnimation on scale {
    id: claimAnimation
    running: false
    NumberAnimation { to: 1.25; duration: 120; easing.type: Easing.OutQuad }
    NumberAnimation { to: 1; duration: 600; easing.type: Easing.OutElastic }
  }
}
