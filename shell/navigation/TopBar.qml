import QtQuick
import Engine
import Shell
import Ui

TopPanel {
  id: bar
  implicitHeight: Theme.topBarHeight
  leftButton: left
  rightButton: bell
  levelButton: level
  notificationTrans: drawer
  property Item coinLayer  // parent of the flying coins, above everything else in the scene

  // The buttons drop into place when a new scene appears.
  Translate { id: drop }
  SequentialAnimation {
    id: entrance
    property bool isOver: false
    PropertyAction { target: drop; property: "y"; value: -40 }
    PauseAnimation { duration: 150 }
    NumberAnimation { target: drop; property: "y"; to: 0; duration: 450; easing.type: Easing.OutBack }
    PropertyAction { target: entrance; property: "isOver"; value: true }
  }
  onSceneStarted: entrance.start()

  // The notification drawer and the scrim next to it. Both start at the bar's lower edge, so that they don't
  // cover the bar.
  Item {
    y: bar.height
    width: bar.width
    height: bar.parent.height - y
    clip: true
    visible: drawer.x < width
    Scrim {
      opacity: bar.isNotificationShowing ? 1 : 0
      Behavior on opacity { NumberAnimation { duration: 200 } }
      onTapped: bar.OnTapAction()
    }
    Rectangle {
      id: drawer
      width: 1180
      height: parent.height
      // Animated instead of x, so that the closed drawer doesn't slide when the bar gets its width.
      property real shownPart: bar.isNotificationShowing ? 1 : 0
      Behavior on shownPart { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }
      x: parent.width - shownPart * width
      color: Theme.court
      Rectangle { width: 3; height: parent.height; color: Theme.line }
      MouseArea { anchors.fill: parent }
    }
  }

  Rectangle {
    anchors.fill: parent
    color: Theme.bar
    Rectangle {
      anchors.bottom: parent.bottom
      width: parent.width; height: Theme.isVIP ? 6 : 3
      color: Theme.rim
    }
  }
  IconButton {
    id: left
    transform: [drop]
    x: 14
    anchors.verticalCenter: parent.verticalCenter
    icon: ["settings", "next", "back"][bar.leftImage]
    sound: ""
    color: Theme.head
    objectName: icon
    onClicked: bar.LeftButtonAction()
  }
  ButtonBase {
    id: level
    transform: [drop]
    objectName: "level"
    x: 158
    width: 560
    height: parent.height
    opacity: isPressed ? 0.6 : 1
    sound: ""
    onClicked: bar.OnLevelAction()
    Rectangle {
      id: badge
      anchors.verticalCenter: parent.verticalCenter
      width: 98
      height: 98
      radius: 49
      color: bar.levelColor
      Caption { anchors.centerIn: parent; text: bar.levelNumber; fontSize: 58; color: Theme.night }
      SequentialAnimation on scale {
        id: jump
        running: false
        NumberAnimation { to: 1.5; duration: 200; easing.type: Easing.OutQuad }
        NumberAnimation { to: 1; duration: 500; easing.type: Easing.OutBounce }
      }
    }
    Rectangle {
      anchors {
        left: badge.right
        leftMargin: 22
        right: parent.right
        verticalCenter: parent.verticalCenter
      }
      height: 28
      radius: 14
      color: Theme.court
      Rectangle {
        id: fill
        width: Math.max(height, parent.width * bar.levelFill)
        // Animate only when the user earns XP, not for the initial value or after a level-up.
        Behavior on width {
          id: growth
          enabled: entrance.isOver && growth.targetValue > fill.width
          NumberAnimation { duration: 2000; easing.type: Easing.OutCubic }
        }
        height: parent.height
        radius: 14
        visible: bar.levelFill > 0
        gradient: Gradient {
          orientation: Gradient.Horizontal
          GradientStop { position: 0; color: bar.fillColor }
          GradientStop { position: 1; color: Qt.lighter(bar.fillColor, 1.5) }
        }
      }
    }
  }
  ButtonBase {
    id: coins
    transform: [drop]
    objectName: "coins"
    anchors { right: bell.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
    width: 400
    height: 98
    hitMargin: 20
    opacity: isPressed ? 0.6 : 1
    sound: ""
    onClicked: bar.OnStoreLoad()
    Rectangle {
      anchors.fill: parent
      radius: height / 2
      color: Theme.court
      border { color: Theme.rim; width: 3 }
    }
    CoinIcon { id: coinIcon; x: 14; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      anchors {
        left: coinIcon.right
        leftMargin: 24
        right: plus.left
        verticalCenter: parent.verticalCenter
      }
      text: bar.coinsText
      color: Theme.head
      fontSize: 62
    }
    Icon {
      id: plus
      name: "plus"
      color: Theme.gold
      width: 44; height: 44
      anchors { right: parent.right; rightMargin: 26; verticalCenter: parent.verticalCenter }
    }
  }
  IconButton {
    id: bell
    transform: [drop]
    anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
    icon: "bell"
    color: Theme.head
    sound: ""
    onClicked: bar.RightButtonAction()
    Rectangle {
      objectName: "unread dot"
      visible: bar.notificationAlert
      x: 80; y: 22
      width: 30; height: 30
      radius: 15
      color: Theme.red
    }
  }

  // Flies a coin to the coin balance, in front of all other items, and then updates the balance.
  CoinFlight {
    id: flight
    parent: bar.coinLayer ?? bar
    anchors.fill: parent
    target: Qt.point(coins.x + coinIcon.x + coinIcon.width / 2, bar.height / 2)
    onArrived: bar.OnDailyCoinsMoveAnimCompleted()
  }
  onCoinsMoved: flight.fly(Qt.point(bar.width / 2, bar.height * 5))
  onLevelUp: jump.restart()
}
