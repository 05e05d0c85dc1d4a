import QtQuick
import Contests
import Engine
import Celebration
import Ui

// The header of the contest details screen.
MultiContestCell {
  id: head
  readonly property bool isLive: time === "LIVE"
  prizePack: pack.picture
  team_icon: logo
  height: 300

  ContestBackground { anchors.fill: parent; style: head.style; isLive: head.isLive }
  Picture { id: logo; visible: head.style === MultiContestCell.Silver; x: 44; y: 36; width: 90; height: 90 }
  Caption {
    x: logo.visible ? 156 : 44; y: 22
    width: prizes.x - x - 30; height: 120
    bestFit: true
    fontSize: 112
    text: head.name
  }
  Row {
    x: 44; y: 166
    spacing: 20
    Icon {
      visible: head.isOpen
      name: "clock"
      width: 62; height: 62
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      visible: head.isOpen
      text: head.time
      fontSize: 88
      color: head.isUrgent ? Theme.red : Theme.ink
      anchors.verticalCenter: parent.verticalCenter
    }
    Chip {
      visible: !head.isOpen
      text: head.time
      tone: head.isLive ? Theme.red : "transparent"
      anchors.verticalCenter: parent.verticalCenter
    }
    Item { width: 16; height: 1 }
    Icon {
      visible: head.seats !== ""
      name: "social"
      width: 54; height: 54
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      text: head.seats
      fontSize: 60
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    IconButton {
      visible: head.hasChat
      objectName: "chat"
      icon: "chat"
      color: Theme.gold
      width: 90; height: 90
      anchors.verticalCenter: parent.verticalCenter
      onClicked: head.OnChatButtonAction()
    }
  }
  ButtonBase {
    id: prizes
    objectName: "prizes"
    anchors { right: parent.right; rightMargin: 30 }
    width: Math.max(380, 120 + prize.width)
    height: parent.height
    opacity: isPressed ? 0.6 : 1
    onClicked: head.RewardButtonAction()
    PackFace {
      id: pack
      visible: head.hasPack
      x: parent.width - width - 10; y: 16
      width: 128
      rotation: 10
    }
    CoinHeap { x: parent.width - (pack.visible ? 380 : 300); y: 40; width: 230; height: 130 }
    Wreath {
      rank: 1
      width: 100; height: 100
      anchors { right: prize.left; rightMargin: 18; verticalCenter: prize.verticalCenter }
    }
    Caption {
      id: prize
      anchors.right: parent.right
      y: 190
      text: head.prize
      color: Theme.glow
      fontSize: 76
    }
  }
}
