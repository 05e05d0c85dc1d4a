import QtQuick
import Trading
import Ui

FriendSelectionViewContoller {
  newTableView: table
  noMatchFound: none
  SubPage {
    Caption { text: "WITH WHOM?"; x: Theme.margin; y: 20 }
    TableView {
      id: table
      anchors { fill: parent; topMargin: 150 }
      cell: "Prefabs/Trade/FriendCell"
      cellHeight: 240
      clip: true
    }
    EmptyNote { id: none; visible: false; text: "No friends yet. A friend is somebody who follows you, and whom you follow back." }
  }
}
