import QtQuick
import Auctions
import Shell
import Ui

BidItem {
  id: bid
  face: face
  Rectangle { width: 88; height: 88; radius: 44; y: 4; color: bid.isBest ? Theme.glow : "#8a63b8" }
  UserPicture { id: face; x: 5; y: 9; width: 78; height: 78 }
  Caption {
    text: bid.coins
    x: 102
    width: bid.width - x - 10
    anchors.verticalCenter: parent.verticalCenter
    fontSize: 62
    color: bid.isBest ? Theme.glow : Theme.soft
  }
}
