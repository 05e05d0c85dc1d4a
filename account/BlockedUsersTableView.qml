import QtQuick
import Account
import Ui

BlockedUsersTableView {
  tableView: table
  Page { id: page; title: "BLOCKED USERS" }
  TableView {
    id: table
    anchors { fill: parent; topMargin: page.contentTop }
    clip: true
    cell: "Prefabs/Settings/BlockedUserItem"
    cellHeight: 234
  }
  EmptyState { visible: table.isEmpty; text: "You haven't blocked anyone." }
}
