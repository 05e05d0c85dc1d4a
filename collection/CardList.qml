import QtQuick
import Collection
import Navigation
import Ui

// CardList { hint: "Search your cards"; emptyText: "No cards yet." }
CardListBase {
  id: list
  property alias hint: search.placeholder
  property string emptyText
  property alias emptyNote: none
  property bool isSearched: true
  searchInputField: search
  tableView: table
  noDataObject: none

  SearchField { id: search; visible: list.isSearched }
  Item {
    anchors { fill: parent; topMargin: search.visible ? search.height + 24 : 0 }
    clip: true
    TableView {
      id: table
      anchors { fill: parent; leftMargin: 23; rightMargin: 23 }
      cell: "Prefabs/Album/SmallCardCell"
      fixedCol: 3
      cellWidth: 496
      cellHeight: 690
    }
    EmptyNote { id: none; visible: false; text: search.text ? "No card is found by that name." : list.emptyText }
  }
}
