import QtQuick
import Ui
import Wheel

// A prize on the wheel, laid out upright, as it appears under the pointer. PrizeWheel.qml rotates it into its
// segment.
WheelRewardData {
  id: prize
  mCard: card
  mPack: pack.picture
  width: 430
  height: 400
  onLoaded: arrival.restart()

  SequentialAnimation {
    id: arrival
    PropertyAction { target: content; property: "scale"; value: 0 }
    NumberAnimation { target: content; property: "scale"; to: 1; duration: 450; easing.type: Easing.OutBack }
  }
  Item {
    id: content
    anchors.fill: parent
    Caption {
      y: 50
      width: parent.width; height: 74
      alignment: Qt.AlignCenter
      wrap: true
      bestFit: true
      fontSize: 62
      text: prize.text
    }
    Picture {
      visible: prize.kind === WheelRewardData.Other
      sprite: prize.icon
      width: 190; height: 190
      y: 138
      anchors.horizontalCenter: parent.horizontalCenter
    }
    PackFace {
      id: pack
      visible: prize.kind === WheelRewardData.Pack
      title: prize.text
      width: 178
      y: 128
      anchors.horizontalCenter: parent.horizontalCenter
    }
    CardFace {
      id: card
      enabled: false
      visible: prize.kind === WheelRewardData.Card
      width: 190
      y: 126
      anchors.horizontalCenter: parent.horizontalCenter
    }
  }
}
