import QtQuick
import Shell
import Ui

NotificationTableView {
  table: list

  NotificationBackground { anchors.fill: parent }
  Caption { x: 34; y: 36; text: "NOTIFICATIONS"; fontSize: Theme.title }
  TableView {
    id: list
    anchors { fill: parent; topMargin: 176 }
    clip: true
    cell: "Prefabs/Common/NotificationCellView"
    cellHeight: 260
  }
  EmptyState { visible: list.isEmpty; width: parent.width - 2 * Theme.margin; text: "You're all caught up!" }
}
