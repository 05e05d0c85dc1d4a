pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui
import Wheel

SpinWheelPanel {
  id: view
  mWheelNormal: regular
  mWheelVIP: vip
  readonly property bool isGold: view.isVIPWheel
  readonly property SpinController wheel: isGold ? vip : regular
  readonly property real size: Math.min(width - 56, height - 440)
  readonly property point hub: Qt.point(width / 2, 126 + (height - 440) / 2)
  readonly property real unit: size / 1480
  readonly property bool canBuy: view.spins <= 0 && !view.isPreview
  // The VIP wheel is on the back of the regular one. A flip animation switches between the two.
  property real flipScale: 1  // horizontal scale of the visible side during the flip, 0 to 1
  SequentialAnimation {
    id: flip
    NumberAnimation { target: view; property: "flipScale"; to: 0; duration: 180; easing.type: Easing.InQuad }
    ScriptAction { script: view.PreviewVIPWheel(!view.isPreview) }
    NumberAnimation { target: view; property: "flipScale"; to: 1; duration: 320; easing.type: Easing.OutQuad }
  }
  component Flipped: Scale { xScale: view.flipScale }

  component PositionedWheel: PrizeWheel {
    x: view.hub.x - width / 2
    y: view.hub.y - height / 2
    width: view.size
    height: width
    visible: view.wheel === this
    transform: Flipped { origin.x: view.size / 2 }
  }
  WheelBackground { anchors.fill: parent; isVIP: view.isGold; hub: view.hub; rim: view.size / 2 }
  MouseArea { anchors.fill: parent }
  PositionedWheel { id: regular }
  PositionedWheel { id: vip; isVIP: true; enabled: !view.isPreview }

  WheelShade {
    anchors.fill: parent
    visible: opacity > 0
    opacity: view.wheel.suspense
    light: Qt.point(view.hub.x, view.hub.y - 500 * view.unit)
  }

  Item {
    x: view.hub.x; y: view.hub.y
    scale: view.unit
    transformOrigin: Item.TopLeft
    Rectangle {
      x: -118; y: -118; width: 236; height: 236; radius: 118
      transform: Flipped { origin.x: 118 }
      border { color: view.isGold ? "#1a1006" : "#12081e"; width: 10 }
      gradient: Gradient {
        GradientStop { position: 0; color: "#ffffff" }
        GradientStop { position: 0.45; color: view.isGold ? "#ffe2a0" : "#d7deef" }
        GradientStop { position: 1; color: view.isGold ? "#a86a18" : "#5b6aa0" }
      }
      Caption {
        text: view.isGold ? "VIP" : "ZKL"
        fontSize: 96
        color: Theme.night
        anchors.centerIn: parent
      }
    }
    WheelPointer {
      x: -78; y: -894; width: 156; height: 286
      transform: Rotation { origin.x: 78; origin.y: 78; angle: -view.wheel.bend }
    }
  }

  Row {
    visible: view.timerText
    x: Theme.margin; y: 40
    spacing: 18
    Icon {
      name: "clock"
      width: 66; height: 66
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption { objectName: "until the free spin"; text: view.timerText; fontSize: 72; color: Theme.soft }
  }
  Button {
    visible: !view.isGold || view.isPreview
    anchors { right: parent.right; rightMargin: Theme.margin }
    y: 30; width: 300; height: 110
    kind: Button.Secondary
    caption: view.isPreview ? "CLOSE" : "VIP"
    enabled: !view.isSpinning
    onClicked: flip.restart()
  }

  Rectangle {
    anchors.bottom: parent.bottom
    width: parent.width; height: 420
    gradient: Gradient {
      GradientStop { position: 0; color: "#000b0613" }
      GradientStop { position: 0.5; color: "#b00b0613" }
      GradientStop { position: 1; color: "#e00b0613" }
    }
  }
  Row {
    visible: !view.isPreview
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 70 }
    spacing: 40
    Caption {
      objectName: "spins left"
      text: "x" + view.spins
      fontSize: 130
      anchors.verticalCenter: parent.verticalCenter
    }
    Button {
      visible: !view.canBuy
      width: 700; height: 170
      fontSize: 90
      caption: "SPIN"
      enabled: !view.isSpinning
      onClicked: view.wheel.OnSpinClicked()
    }
    ButtonBase {
      visible: view.canBuy
      enabled: !view.isSpinning
      width: 860; height: 170
      opacity: !enabled ? 0.5 : isPressed ? 0.7 : 1
      onClicked: view.wheel.OnBuySpinNowClicked()
      Rectangle {
        anchors.fill: parent
        radius: 28
        color: "#d01b0f2a"
        border { color: Theme.gold; width: 6 }
      }
      Row {
        anchors.centerIn: parent
        spacing: 26
        Caption { text: view.wheel.buyText; fontSize: 84; anchors.verticalCenter: parent.verticalCenter }
        CoinIcon { width: 84; anchors.verticalCenter: parent.verticalCenter }
        Caption { text: view.wheel.buyPrice; fontSize: 84; anchors.verticalCenter: parent.verticalCenter }
      }
    }
  }
  Button {
    visible: view.isPreview
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 70 }
    width: 700; height: 170; fontSize: 90
    caption: "GET VIP"
    onClicked: view.OnGetVIPClicked()
  }
  SpinBackBlocker { visible: view.isTurning }
}
