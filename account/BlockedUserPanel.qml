import QtQuick
import Account
import Ui

BlockedUsersTableView {
  tableView: table
  noDataobject: none
  SubPage { title: "BLOCKED USERS" }
  TableView {
    id: table
    anchors { fill: parent; topMargin: 200 }
    clip: true
    cell: "Prefabs/Settings/BlockedUserItem"
    cellHeight: 234
  }
  EmptyNote { id: none; visible: false; icon: "social"; text: "You have blocked nobody." }
}
