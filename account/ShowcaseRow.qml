import QtQuick
import Account
import Ui

ShowcaseTableView {
  property alias emptyText: empty.text
  table: table
  noCards: empty
  TableView {
    id: table
    isHorizontal: true
    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    height: Math.min(parent.height, 1160)
    cell: "Prefabs/User_Profile/ProfileCard"
    cellWidth: height / 1.4 + 10
  }
  EmptyNote { id: empty; visible: false }
}
