import QtQuick
import Store

StorePackScrollView {
  tableView: table
  wipText: none
  ShelfTable { id: table; cell: "Prefabs/Store/StorePackItem" }
  NothingHere { id: none; text: "Packs\nare not available" }
}
