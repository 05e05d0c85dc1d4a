import QtQuick
import Store

StoreBoxScrollView {
  tableView: table
  wipText: none
  ShelfTable { id: table; cell: "Prefabs/Store/StoreBoxItem" }
  NothingHere { id: none; text: "Boxes\nare not available" }
}
