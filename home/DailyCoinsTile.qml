import QtQuick
import Home
import Ui

RewardData {
  id: coins
  onClaimed: tile.cheer()
  GiftTile {
    id: tile
    anchors.fill: parent
    isReady: coins.canClaim
    title: coins.canClaim ? coins.coins + " COINS" : "DAILY FREE\nCOINS"
    timer: coins.timerText
    tag: coins.multiplier
    button: "TAKE"
    buttonName: "coins of the day"
    onTaken: coins.RewardsTapAction()
    Item {
      anchors.centerIn: parent
      CoinIcon { width: 120; x: -115; y: -20 }
      CoinIcon { width: 120; x: -5; y: -20 }
      CoinIcon { width: 150; x: -75; y: -85 }
    }
  }
}
