import QtQuick
import Store

StoreComboScrollView {
  id: view
  tableView: shelf.table
  wipText: shelf.wipText
  OfferListPopUp { id: shelf; title: "COVERS"; cell: "Prefabs/Store/StoreComboItem"; emptyText: "Card Hunter Packs\nare not available"; onClosed: view.OnCloseButtonAction() }
}
