import QtQuick
import Store

StorePackPopUp {
  id: view
  packs: packs
  StoreOfferList { id: packs; tableView: shelf.table; wipText: shelf.wipText }
  OfferListPopUp { id: shelf; title: "PACKS"; cell: "Prefabs/Store/StoreItem"; emptyText: "Packs\nare not available"; onClosed: view.OnCloseButtonAction() }
}
