import QtQuick
import Collection
import Shell
import Ui

CollectionGroupView {
  id: view
  collectionNameText: name
  tableView: table
  searchField: search
  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Caption {
    id: name
    x: Theme.margin; y: 44
    width: parent.width - 2 * x; height: 130
    bestFit: true
    fontSize: Theme.title
    color: Theme.head
  }
  SearchField {
    id: search
    y: 190
    placeholder: "Search sub-collections"
    onTextChanged: view.OnSearchEnter()
  }
  TableView {
    id: table
    anchors { fill: parent; topMargin: 360 }
    cell: "Prefabs/Album/CollectionGroupRow"
    cellHeight: 284
  }
  EmptyState { visible: table.isEmpty; text: "No sub-collections found." }
}
