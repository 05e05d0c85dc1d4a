import QtQuick
import Store

StorePackPopUp {
  id: view
  packs: packs
  StorePackScrollView { id: packs; tableView: shelf.table; wipText: shelf.wipText }
  ShelfPopUp { id: shelf; title: "PACKS"; cell: "Prefabs/Store/StorePackItem"; emptyText: "Packs\nare not available"; onClosed: view.OnCloseButtonAction() }
}
