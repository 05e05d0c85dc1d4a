import QtQuick
import Engine
import Celebration
import Ui

// One of the rewards in a celebration: its picture and its count.
Item {
  id: gift
  required property var modelData  // see `gifts` in CelebrationView.qml
  property bool isDelivered  // if true, shows the count, which rises from 0
  readonly property bool isCoins: modelData.kind === "coins"

  Glow {
    x: parent.width / 2 - 330; y: -200
    width: 660; height: 660
    color: gift.isCoins ? Theme.gold : "#8a5cff"
    opacity: 0.6
  }
  CoinHeap {
    visible: gift.isCoins
    stacks: 4
    width: 400; height: 278
    y: -10
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Picture {
    visible: !gift.isCoins
    sprite: gift.modelData.sprite
    width: 250; height: 250
    y: 10
    anchors.horizontalCenter: parent.horizontalCenter
  }
  CountingNumber {
    y: 276
    width: parent.width
    height: 124
    alignment: Qt.AlignCenter
    bestFit: true
    fontSize: 106
    lasting: 1300
    words: gift.modelData.words
    value: gift.isDelivered ? gift.modelData.count : 0
    opacity: gift.isDelivered ? 1 : 0
    color: gift.isCoins ? Theme.glow : Theme.ink
  }
}
