import QtQuick
import Store

StoreComboScrollView {
  id: view
  tableView: popUp.table
  OfferListPopUp {
    id: popUp
    title: "COVERS"
    cell: "Prefabs/Store/StoreComboItem"
    emptyText: "Card Hunter Packs\nare not available"
    onClosed: view.OnCloseButtonAction()
  }
}
