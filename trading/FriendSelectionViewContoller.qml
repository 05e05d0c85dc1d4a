import QtQuick
import Trading
import Ui

FriendSelectionViewContoller {
  newTableView: table
  SubPage {
    Caption { text: "PICK A FRIEND"; x: Theme.margin; y: 20 }
    TableView {
      id: table
      anchors { fill: parent; topMargin: 150 }
      cell: "Prefabs/Trade/FriendCell"
      cellHeight: 240
      clip: true
    }
    EmptyState {
      visible: table.isEmpty
      text: "No friends yet. Follow players in SOCIAL. Once they follow you back, you're friends."
    }
  }
}
