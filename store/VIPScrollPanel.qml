import QtQuick
import Store
import Ui

StoreVIPScrollView {
  tableView: table
  wipText: none.label
  ShelfTable { id: table; cell: "Prefabs/Store/StoreVIPItem" }
  NothingHere { id: none; text: "VIP packs or boxes\nare not available" }
}
