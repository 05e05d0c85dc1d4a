pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Shell
import Ui

// The purchase dialog: the item jumps from the screen behind it onto a store counter, next to the coins that
// it costs. If the user agrees, the coins slide away and the item flies toward the user; otherwise, it jumps
// back. An item sold for real money isn't paid for yet, so it drops out of sight instead of flying toward the
// user.
AlertView {
  id: alert
  closingSeconds: 0.45
  property real dimProgress  // progress of the dimming, the item's jump and the sale, each from 0 to 1
  property real jumpProgress
  property real saleProgress
  readonly property real glowStrength: jumpProgress * jumpProgress * (1 - saleProgress)
  readonly property color accentColor: tone.a ? tone : "#5b83f5"
  readonly property real counterY: height - 1000
  readonly property real centerX: hasCoinsImage ? 470 : 768  // x position of the item's center
  readonly property real aspectRatio: icon.isNull ? 1 / 1.4 : measure.implicitWidth / measure.implicitHeight
  readonly property real maxWidth: hasCoinsImage ? 840 : 1200
  readonly property real itemWidth: Math.min(560 * aspectRatio, count > 1 ? maxWidth * 0.6 : maxWidth)
  readonly property real itemSpacing:
    count > 1 ? Math.min(itemWidth * 0.68, (maxWidth - itemWidth) / (count - 1)) : 0
  // Start of the item's jump: the position and size of its picture on the screen behind the dialog.
  readonly property rect startRect: {
    const startWidth = subject ? Math.min(subject.width, subject.height * aspectRatio) : itemWidth * 0.8;
    const startHeight = startWidth / aspectRatio;
    if (!subject) return Qt.rect(centerX - startWidth / 2, counterY + 200, startWidth, startHeight);
    const center = alert.mapFromItem(subject, subject.width / 2, subject.height / 2);
    return Qt.rect(center.x - startWidth / 2, center.y - startHeight / 2, startWidth, startHeight);
  }
  readonly property real startX: startRect.x + startRect.width / 2  // center of `startRect`
  readonly property real startY: startRect.y + startRect.height / 2

  // Hides the item's picture on the screen behind the dialog until the item has returned or is sold.
  readonly property bool isSubjectHidden: jumpProgress > 0 && saleProgress < 1
  onIsSubjectHiddenChanged: if (subject) subject.opacity = isSubjectHidden ? 0 : 1
  Component.onDestruction: if (subject) subject.opacity = 1  // the dialog may close before its animation ends

  onAnswered: right => {
    opening.stop();
    right ? selling.start() : returning.start();
  }
  ParallelAnimation {
    id: opening
    running: true
    NumberAnimation {
      target: alert
      property: "dimProgress"
      from: 0
      to: 1
      duration: 250
      easing.type: Easing.OutCubic
    }
    NumberAnimation {
      target: alert
      property: "jumpProgress"
      from: 0
      to: 1
      duration: 420 + 60 * alert.count
    }
  }
  ParallelAnimation {
    id: returning
    NumberAnimation { target: alert; property: "jumpProgress"; to: 0; duration: 360 }
    SequentialAnimation {
      PauseAnimation { duration: 130 }
      NumberAnimation { target: alert; property: "dimProgress"; to: 0; duration: 300 }
    }
  }
  ParallelAnimation {
    id: selling
    NumberAnimation { target: alert; property: "saleProgress"; to: 1; duration: 430 }
    NumberAnimation {
      target: alert
      property: "dimProgress"
      to: 0
      duration: 430
      easing.type: Easing.InQuad
    }
  }
  Picture { id: measure; visible: false; sprite: alert.icon }

  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Rectangle {  // dims the screen behind the dialog
    y: Theme.topBarHeight
    width: parent.width
    height: alert.counterY - y + 8
    opacity: alert.dimProgress
    gradient: Gradient {
      GradientStop { position: 0; color: "#8005070f" }
      GradientStop { position: 0.5; color: "#8005070f" }
      GradientStop { position: 1; color: "#f205070f" }
    }
  }
  Item {
    id: counter
    y: alert.counterY + 1000 * (1 - alert.dimProgress)
    width: parent.width
    height: 1000
    Rectangle {
      anchors.fill: parent
      gradient: Gradient {
        GradientStop { position: 0; color: Qt.darker(alert.accentColor, 2.1) }
        GradientStop { position: 0.26; color: Qt.darker(alert.accentColor, 4.6) }
        GradientStop { position: 0.7; color: "#0b0a1a" }
      }
      Rectangle { width: parent.width; height: 8; color: Qt.lighter(alert.accentColor, 1.3) }
    }
    Glow {
      x: alert.centerX - width / 2; y: -540
      width: 1300; height: 900
      color: alert.accentColor
      opacity: 0.8 * alert.glowStrength
    }
    Glow {
      visible: alert.hasCoinsImage
      x: 1170 - width / 2; y: -330
      width: 840; height: 760
      color: Theme.gold
      opacity: 0.6 * alert.glowStrength
    }
    Glow {
      x: alert.centerX - width / 2; y: 130
      width: alert.itemWidth + alert.itemSpacing * (alert.count - 1) + 260
      height: 180
      color: "#04020a"
      opacity: alert.glowStrength
    }
    Caption {
      y: 262
      width: parent.width
      alignment: Qt.AlignHCenter
      text: alert.titleText
      fontSize: 66
      color: Qt.lighter(alert.accentColor, 1.6)
    }
    Caption {
      x: 60; y: 336
      width: parent.width - 2 * x
      height: 410
      wrap: true
      bestFit: true
      fontSize: 132
      lineHeight: 0.92
      alignment: Qt.AlignCenter
      // Dim the labels in front of the values, such as "COST :".
      text: alert.descriptionText.replace(/^([A-Z ]+:)/gm, "<color=#AAB6D8>$1</color>")
    }
    Row {
      y: 780
      visible: alert.enabled
      anchors.horizontalCenter: parent.horizontalCenter
      spacing: Theme.gap
      Button {
        caption: alert.leftButtonText
        kind: Button.Secondary
        width: 560; height: 150
        onClicked: alert.LeftButtonAction()
      }
      Button {
        caption: alert.rightButtonText
        isDefault: true
        width: 844; height: 150
        fontSize: 84
        onClicked: alert.RightButtonAction()
      }
    }
  }
  CoinHeap {  // the coins drop onto the store counter, then slide away if the user agrees
    visible: alert.hasCoinsImage
    readonly property real dropProgress: Math.max(0, Math.min(1, 2 * alert.jumpProgress - 0.8))
    width: 470; height: 330
    x: 1170 - width / 2 + 700 * alert.saleProgress * alert.saleProgress
    y: alert.counterY + 200 - height - 260 * (1 - dropProgress) * (1 - dropProgress)
    opacity: dropProgress * (1 - alert.saleProgress)
  }
  Repeater {
    model: alert.count
    Item {
      id: one
      required property int index
      // Progress of this item's jump, from 0 to 1. Several items jump one after another.
      readonly property real jump:
        Math.max(0, Math.min(1, alert.jumpProgress * (1 + 0.25 * (alert.count - 1)) - 0.25 * index))
      readonly property real easedJump: jump * jump * (3 - 2 * jump)
      readonly property real exitProgress: alert.saleProgress * alert.saleProgress
      readonly property bool hasCoins: alert.hasCoinsImage
      // the item's center and rotation on the store counter
      readonly property real targetX: alert.centerX + (index - (alert.count - 1) / 2) * alert.itemSpacing
      readonly property real targetY: alert.counterY + 230 - height / 2
      readonly property real targetRotation: alert.count > 1 ? -7 + 15 * index / (alert.count - 1) : -4
      readonly property real arc: jump * (1 - jump)  // 0 at the start and end of the jump, 0.25 halfway
      // Interpolates between a property's values before and after the jump.
      function between(start: real, target: real): real { return start + (target - start) * easedJump; }
      visible: jump > 0 || alert.subject === null
      width: alert.itemWidth
      height: width / alert.aspectRatio
      x: between(alert.startX, targetX) + (hasCoins ? (768 - targetX) * exitProgress : 0) - width / 2
      y: between(alert.startY, targetY) - 840 * arc + (hasCoins ? 1750 : 900) * exitProgress - height / 2
      scale: between(alert.startRect.width, width) / width * (hasCoins ? 1 + 0.8 * exitProgress : 1)
      rotation: between(0, targetRotation) * (1 - exitProgress) + 20 * arc
      Picture { anchors.fill: parent; sprite: alert.icon }
      PackWrapper { anchors.fill: parent; visible: alert.icon.isNull; title: "ZKL" }
    }
  }
}
