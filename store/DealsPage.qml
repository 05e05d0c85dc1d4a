import QtQuick
import Store
import Ui

StoreDealsScrollView {
  tableView: table
  TableView { id: table; anchors.fill: parent; cell: "Prefabs/Store/StoreDealItem"; cellHeight: 600 }
}
