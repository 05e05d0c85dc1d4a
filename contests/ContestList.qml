import QtQuick
import Contests
import Ui

ContestsList {
  id: list
  property bool isMine: false
  tableView: table
  subTabs: isMine ? [upcoming, live, completed] : []

  TabRow {
    visible: list.isMine
    x: Theme.margin
    spacing: 32
    SubTab { id: upcoming; sound: "button_tap"; caption: "UPCOMING"; width: 460 }
    SubTab { id: live; sound: "button_tap"; caption: "LIVE"; width: 460 }
    SubTab { id: completed; sound: "button_tap"; caption: "COMPLETED"; width: 460 }
  }
  Item {
    anchors { fill: parent; topMargin: list.isMine ? 140 : 0 }
    clip: true
    TableView {
      id: table
      width: parent.width; height: parent.height
      cell: "Prefabs/Contest/ContestRow"
      cellHeight: 556
    }
    EmptyState { visible: table.isEmpty; text: list.emptyText }
  }
}
