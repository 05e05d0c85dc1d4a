import QtQuick
import Trading
import Ui

FriendSelectionViewContoller {
  newTableView: table
  noMatchFound: none
  SubPage {
    Caption { text: "PICK A FRIEND"; x: Theme.margin; y: 20 }
    TableView {
      id: table
      anchors { fill: parent; topMargin: 150 }
      cell: "Prefabs/Trade/FriendCell"
      cellHeight: 240
      clip: true
    }
    EmptyState { id: none; visible: false; text: "No friends yet. Follow your followers to become friends!" }
  }
}
