import QtQuick
import Collection
import Ui

// The options of one filter. Visible while the filter's tab is selected.
CommonFilterList {
  id: list
  required property FilterTab tabButton
  property alias emptyText: note.text
  property bool hasSelectAll: false
  anchors.fill: parent
  visible: tabButton.isOn
  tab: tabButton
  table: rows
  Button {
    id: all
    visible: list.hasSelectAll && rows.pending === TableViewBase.Nothing && !rows.isEmpty
    x: 24; y: 24
    height: 100
    kind: Button.Secondary
    fontSize: Theme.note
    sound: ""
    caption: list.isAllSelected ? "DESELECT ALL" : "SELECT ALL"
    onClicked: list.SelectAll()
  }
  TableView {
    id: rows
    anchors { fill: parent; topMargin: all.visible ? 140 : 0 }
    clip: true
    cell: "Prefabs/Filters/CommonFilterItem"
    cellHeight: 132
  }
  Label {
    id: note
    visible: rows.isEmpty
    anchors.centerIn: parent
    width: parent.width - 160
    wrap: true
    alignment: Qt.AlignHCenter
    color: Theme.dim
  }
}
