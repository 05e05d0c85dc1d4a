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
  Column {
    id: nothing
    anchors.centerIn: parent
    spacing: Theme.gap
    Icon { anchors.horizontalCenter: parent.horizontalCenter; name: "bell"; color: Theme.line; width: 220; height: 220 }
    Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Nothing new on your court"; color: Theme.dim }
  }
}
