import QtQuick
import Store
import Ui

StoreBoxScrollView {
  tableView: table
  wipText: none
  ShelfTable { id: table; cell: "Prefabs/Store/StoreBoxItem" }
  NothingHere { id: none; text: "Boxes\nare not available" }
}
