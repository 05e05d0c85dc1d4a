import QtQuick
import Home
import Ui

FreePackTimerHandler {
  id: pack
  GiftTile {
    id: tile
    anchors.fill: parent
    isReady: pack.isReady
    title: pack.canClaim ? "YOUR FREE\nPACK IS HERE" : "YOUR NEXT\nFREE PACK"
    timer: pack.timerText
    button: "OPEN"
    buttonName: "free pack"
    sound: ""
    onClaimTapped: pack.OnFreePackClaimed()
    CardFan {
      width: Math.min(parent.width, parent.height * 1.25)
      anchors.centerIn: parent
      pack { visible: true; title: "FREE PACK"; upper: "#f99d30"; lower: "#c25f06" }
    }
  }
}
