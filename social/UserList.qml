import QtQuick
import Social
import Ui

SocialUserTableView {
  id: view
  property string emptyText
  newTableView: table
  searchInputField: search
  nodata: none
  anchors { fill: parent; topMargin: 160 }
  InputField { id: search; x: Theme.margin; width: parent.width - 2 * x; placeholder: "Search players" }
  TableView { id: table; anchors { fill: parent; topMargin: search.height + 24 } cell: "Prefabs/Social/UserRow"; cellHeight: 200; clip: true }
  EmptyNote { id: none; visible: false; text: view.emptyText }
}
