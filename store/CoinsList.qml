import QtQuick
import Store
import Ui

// A vertical list of coin bundles.
StoreCoinsScrollView {
  property real margin: 0  // space on the left and right of the list
  readonly property alias table: table
  tableView: table
  TableView {
    id: table
    anchors { fill: parent; leftMargin: parent.margin; rightMargin: parent.margin }
    clip: true
    cell: "Prefabs/Store/StoreCoinsItem"
    cellHeight: 416
  }
  EmptyListLabel { visible: table.isEmpty; text: "Coins\nare not available" }
}
