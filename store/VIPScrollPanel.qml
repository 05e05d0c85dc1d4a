import QtQuick
import Store
import Ui

StoreVIPScrollView {
  tableView: table
  wipText: none.label
  TableView {
    id: table
    anchors { fill: parent; margins: Theme.margin - Theme.gap / 2 }
    clip: true
    cell: "Prefabs/Store/StoreVIPItem"
    cellWidth: Math.floor(width / 2)
    cellHeight: 960
    fixedCol: 2
  }
  NothingHere { id: none; text: "VIP packs or boxes\nare not available" }
}
