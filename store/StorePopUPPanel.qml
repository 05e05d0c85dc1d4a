import QtQuick
import Store

StorePackPopUp {
  id: view
  packs: packs
  StoreShelf { id: packs; tableView: shelf.table; wipText: shelf.wipText }
  ShelfPopUp { id: shelf; title: "PACKS"; cell: "Prefabs/Store/StoreItem"; emptyText: "Packs\nare not available"; onClosed: view.OnCloseButtonAction() }
}
