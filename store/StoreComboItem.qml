import QtQuick
import Store
import Ui

StoreComboItem {
  id: cell
  quantityPicker: quantity
  icon: picture
  OfferTile {
    name: cell.packName
    count: cell.cardCountText
    description: cell.popupText
    longDescription: cell.longDescriptionText
    price: cell.priceText
    isForCoins: cell.priceText !== "FREE"
    isFlipped: cell.isFlipped
    onTurned: cell.FlipButtonAction()
    onBought: cell.BuyAreanaButtonAction()
    art: RemoteImageBehaviour { id: picture; anchors.fill: parent }
    QuantityRow { id: quantity; width: parent.width; anchors.bottom: parent.bottom }
  }
}
