pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Shell
import Ui

// The purchase dialog. The item jumps from the screen below onto a counter, next to the coins. If the user
// agrees, the coins slide away and the item flies toward the user; otherwise it jumps back. An item for real
// money only drops out of sight, because it isn't paid for yet.
AlertView {
  id: alert
  closingSeconds: 0.45
  property real dimProgress  // progress of the three animations, each from 0 to 1
  property real jumpProgress
  property real sale
  readonly property real stay: jumpProgress * jumpProgress * (1 - sale)
  readonly property color light: tone.a ? tone : "#5b83f5"
  readonly property real edge: height - 1000  // y position of the counter
  readonly property real middle: hasCoinsImage ? 470 : 768  // x position of the center of the item
  readonly property real shape: icon.isNull ? 1 / 1.4 : measure.implicitWidth / measure.implicitHeight
  readonly property real room: hasCoinsImage ? 840 : 1200
  readonly property real large: Math.min(560 * shape, count > 1 ? room * 0.6 : room)
  readonly property real step: count > 1 ? Math.min(large * 0.68, (room - large) / (count - 1)) : 0
  readonly property rect shelf: {  // position of the item on the screen below
    if (!thing) return Qt.rect(middle - large * 0.4, edge + 200, large * 0.8, large * 0.8 / shape);
    const wide = Math.min(thing.width, thing.height * shape), place = alert.mapFromItem(thing, thing.width / 2, thing.height / 2);
    return Qt.rect(place.x - wide / 2, place.y - wide / shape / 2, wide, wide / shape);
  }

  onAnswered: right => {
    coming.stop();
    right ? selling.start() : returning.start();
  }
  ParallelAnimation {
    id: coming
    running: true
    NumberAnimation { target: alert; property: "dimProgress"; from: 0; to: 1; duration: 250; easing.type: Easing.OutCubic }
    NumberAnimation { target: alert; property: "jumpProgress"; from: 0; to: 1; duration: 420 + 60 * alert.count }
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
    NumberAnimation { target: alert; property: "sale"; to: 1; duration: 430 }
    NumberAnimation { target: alert; property: "dimProgress"; to: 0; duration: 430; easing.type: Easing.InQuad }
  }
  Binding { target: alert.thing; property: "opacity"; value: 0; when: alert.thing !== null && alert.jumpProgress > 0 && alert.sale < 1 }
  Picture { id: measure; visible: false; sprite: alert.icon }

  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Rectangle {  // darkens the screen below
    y: Theme.topBarHeight
    width: parent.width
    height: alert.edge - y + 8
    opacity: alert.dimProgress
    gradient: Gradient {
      GradientStop { position: 0; color: "#8005070f" }
      GradientStop { position: 0.5; color: "#8005070f" }
      GradientStop { position: 1; color: "#f205070f" }
    }
  }
  Item {
    id: counter
    y: alert.edge + 1000 * (1 - alert.dimProgress)
    width: parent.width
    height: 1000
    Rectangle {
      anchors.fill: parent
      gradient: Gradient {
        GradientStop { position: 0; color: Qt.darker(alert.light, 2.1) }
        GradientStop { position: 0.26; color: Qt.darker(alert.light, 4.6) }
        GradientStop { position: 0.7; color: "#0b0a1a" }
      }
      Rectangle { width: parent.width; height: 8; color: Qt.lighter(alert.light, 1.3) }
    }
    Glow { x: alert.middle - width / 2; y: -540; width: 1300; height: 900; color: alert.light; opacity: 0.8 * alert.stay }
    Glow { visible: alert.hasCoinsImage; x: 1170 - width / 2; y: -330; width: 840; height: 760; color: Theme.gold; opacity: 0.6 * alert.stay }
    Glow { x: alert.middle - width / 2; y: 130; width: alert.large + alert.step * (alert.count - 1) + 260; height: 180; color: "#04020a"; opacity: alert.stay }
    Caption { y: 262; width: parent.width; alignment: Qt.AlignHCenter; text: alert.titleText; fontSize: 66; color: Qt.lighter(alert.light, 1.6) }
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
      Button { caption: alert.leftButtonText; kind: Button.Secondary; width: 560; height: 150; onClicked: alert.LeftButtonAction() }
      Button { caption: alert.rightButtonText; isDefault: true; width: 844; height: 150; fontSize: 84; onClicked: alert.RightButtonAction() }
    }
  }
  CoinHeap {  // the coins drop onto the counter and slide away when the user agrees
    visible: alert.hasCoinsImage
    readonly property real come: Math.max(0, Math.min(1, 2 * alert.jumpProgress - 0.8))
    width: 470; height: 330
    x: 1170 - width / 2 + 700 * alert.sale * alert.sale
    y: alert.edge + 200 - height - 260 * (1 - come) * (1 - come)
    opacity: come * (1 - alert.sale)
  }
  Repeater {
    model: alert.count
    Item {
      id: one
      required property int index
      // The items jump one after the other, in an arc.
      readonly property real way: Math.max(0, Math.min(1, alert.jumpProgress * (1 + 0.25 * (alert.count - 1)) - 0.25 * index))
      readonly property real there: way * way * (3 - 2 * way)
      readonly property real gone: alert.sale * alert.sale
      readonly property bool hasCoins: alert.hasCoinsImage
      readonly property real place: alert.middle + (index - (alert.count - 1) / 2) * alert.step
      visible: way > 0 || alert.thing === null
      width: alert.large
      height: width / alert.shape
      x: alert.shelf.x + alert.shelf.width / 2 + (place - alert.shelf.x - alert.shelf.width / 2) * there + (hasCoins ? (768 - place) * gone : 0) - width / 2
      y: alert.shelf.y + alert.shelf.height / 2 + (alert.edge + 230 - height / 2 - alert.shelf.y - alert.shelf.height / 2) * there - 420 * way * (1 - way) * 2 + (hasCoins ? 1750 : 900) * gone - height / 2
      scale: (alert.shelf.width + (width - alert.shelf.width) * there) / width * (hasCoins ? 1 + 0.8 * gone : 1)
      rotation: (alert.count > 1 ? -7 + 15 * index / (alert.count - 1) : -4) * there * (1 - gone) + 20 * way * (1 - way)
      Picture { anchors.fill: parent; sprite: alert.icon }
      PackWrapper { anchors.fill: parent; visible: alert.icon.isNull; title: "ZKL" }
    }
  }
}
