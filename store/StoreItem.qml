import QtQuick
import Store
import Ui

StoreItem {
  id: item
  quantityPicker: quantity
  vipBonus: bonus
  icon: picture
  frame: tile.frame
  OfferTile {
    id: tile
    name: item.packName
    count: item.cardCountText
    description: item.description
    longDescription: item.longDescription
    price: item.priceText
    isForCoins: item.isForCoins
    tag: item.offerTag
    timer: item.timerText
    isSoldOut: !item.canPurchase
    hasExtras: item.hasExtrasInRow
    isWaiting: item.isWaiting
    isHighlight: item.isHighlight
    isFlipped: item.isFlipped
    sound: item.sound
    onTurned: item.FlipButtonAction()
    onBought: item.BuyButtonAction()
    art: [
      PackWrapper {
        visible: picture.isMissing && !item.isBox
        title: "ZKL"
        height: parent.height
        width: height / 1.4
        anchors.horizontalCenter: parent.horizontalCenter
      },
      BoxPlaceholder {
        visible: picture.isMissing && item.isBox
        width: Math.min(picture.width, picture.height / 0.76)
        height: width * 0.76
        anchors.centerIn: picture
      },
      RemoteImageBehaviour { id: picture; anchors { fill: parent; topMargin: item.isBox ? 56 : 0 } }
    ]
    VIPBadge { id: bonus; anchors.fill: parent }
    QuantityRow { id: quantity; sound: item.sound; width: parent.width; anchors.bottom: parent.bottom }
  }
}
