import QtQuick
import Store
import Ui

StoreCoinsScrollView {
  tableView: table
  TableView { id: table; anchors.fill: parent; cell: "Prefabs/Store/StoreCoinsItem"; cellHeight: 300 }
}
