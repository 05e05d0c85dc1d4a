import QtQuick
import Collection
import Shell
import Ui

// A grid of cards with a search field:
//
//   CardList { hint: "Search your cards"; emptyText: "No cards yet." }
CardListBase {
  id: list
  property alias hint: search.placeholder
  property string emptyText
  property alias emptyNote: none
  property bool hasSearchField: true
  property int columns: 3
  // width reserved next to the search field, for example for a filter button
  property real searchRightSpace: 0
  searchInputField: search
  tableView: table

  SearchField { id: search; visible: list.hasSearchField; width: list.width - 2 * x - list.searchRightSpace }
  Item {
    anchors { fill: parent; topMargin: search.visible ? search.height + 24 : 0 }
    clip: true
    TableView {
      id: table
      anchors { fill: parent; leftMargin: 23; rightMargin: 23 }
      cell: "Prefabs/Album/SmallCardCell"
      fixedCol: list.columns
      cellWidth: 1488 / list.columns
      cellHeight: (1488 / list.columns - 40) * 1.4 + 52
    }
    EmptyState { id: none; visible: table.isEmpty; text: search.text ? "No cards found." : list.emptyText }
  }
}
