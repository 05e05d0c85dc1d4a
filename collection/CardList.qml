import QtQuick
import Collection
import Ui

// CardList { hint: "Search your cards"; emptyText: "No cards yet." }
CardListBase {
  id: list
  property alias hint: search.placeholder
  property string emptyText
  property bool isSearched: true
  searchInputField: search
  tableView: table
  noDataObject: none

  InputField {
    id: search
    visible: list.isSearched
    x: Theme.margin
    width: parent.width - 2 * x
    IconButton {
      anchors { right: parent.right; verticalCenter: parent.verticalCenter }
      icon: search.text ? "close" : "search"
      color: Theme.dim
      iconSize: 54
      onClicked: search.text ? search.text = "" : search.Focus()
    }
    BackKey { visible: search.text !== ""; onPressed: search.text = "" }
  }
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
