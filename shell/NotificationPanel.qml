import QtQuick
import Shell
import Ui

NotificationTableView {
  table: list
  noDataObject: nothing

  Caption { id: heading; x: Theme.margin; y: Theme.margin; text: "NOTIFICATIONS" }
  TableView {
    id: list
    anchors { fill: parent; topMargin: heading.y + heading.height + Theme.gap }
    clip: true
    cell: "Prefabs/Common/NotificationCell"
    cellHeight: 216
  }
  EmptyNote { id: nothing; width: parent.width - 2 * Theme.margin; text: "Nothing new on your court" }
}
