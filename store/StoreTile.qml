import QtQuick
import Store
import Ui

// A pack, a box or a VIP item on its shelf.
ShelfTile {
  id: tile
  required property StoreItem item
  property alias quantityPicker: quantity
  property alias vipBonus: bonus
  property alias icon: face.picture
  name: item.packName
  count: item.cardCountText
  description: item.description
  longDescription: item.longDescription
  price: item.priceText
  isForCoins: item.isForCoins
  tag: item.offerTag
  timer: item.timerText
  isSoldOut: !item.canPurchase
  isHighlight: item.isHighlight
  isFlipped: item.isFlipped
  onTurned: item.FlipButtonAction()
  onBought: item.BuyButtonAction()
  art: PackFace { id: face; title: "ZKL"; height: parent.height; width: height / 1.4; anchors.horizontalCenter: parent.horizontalCenter }
  VIPBadge { id: bonus; width: parent.width }
  QuantityRow { id: quantity; width: parent.width }
}
