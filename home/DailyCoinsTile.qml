import QtQuick
import Celebration
import Home
import Ui

RewardData {
  id: coins
  GiftTile {
    id: tile
    anchors.fill: parent
    isReady: coins.isReady
    title: coins.canClaim ? coins.coins + " COINS" : "DAILY FREE\nCOINS"
    timer: coins.timerText
    bonus: coins.multiplier
    button: "GRAB"
    buttonName: "coins of the day"
    onClaimTapped: coins.RewardsTapAction()
    CoinHeap { anchors { fill: parent; margins: 10 } }
  }
}
