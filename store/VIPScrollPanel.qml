import QtQuick
import Store

StoreVIPScrollView {
  tableView: table
  wipText: none
  ShelfTable { id: table; cell: "Prefabs/Store/StoreVIPItem" }
  NothingHere { id: none; text: "VIP packs or boxes\nare not available" }
}
