import QtQuick
import Store

StorePackPopUp {
  id: view
  packs: packs
  StoreOfferList { id: packs; tableView: popUp.table }
  OfferListPopUp {
    id: popUp
    title: "PACKS"
    cell: "Prefabs/Store/StoreItem"
    emptyText: "Packs\nare not available"
    onClosed: view.OnCancelAction()
  }
}
