import QtQuick
import Contests
import Ui

ContestsList {
  id: list
  property bool isMine: false
  tableView: table
  noContestObject: none
  subTabs: isMine ? [coming, live, over] : []

  TabRow {
    visible: list.isMine
    x: Theme.margin
    Tab { id: coming; caption: "UPCOMING" }
    Tab { id: live; caption: "LIVE" }
    Tab { id: over; caption: "COMPLETED" }
  }
  Item {
    anchors { fill: parent; topMargin: list.isMine ? 140 : 0 }
    clip: true
    TableView { id: table; anchors.fill: parent; cell: "Prefabs/Contest/ContestRow"; cellHeight: 556 }
    EmptyNote { id: none; visible: false; text: list.emptyText }
  }
}
