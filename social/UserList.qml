import QtQuick
import Shell
import Social
import Ui

SocialUserTableView {
  id: view
  property string emptyText
  property int openTab
  isOpen: openTab === currentTab
  newTableView: table
  searchInputField: search
  anchors { fill: parent; topMargin: 160 }
  SearchField { id: search; placeholder: "Search players" }
  TableView {
    id: table
    anchors { fill: parent; topMargin: search.height + 24 }
    cell: "Prefabs/Social/SocialFriendItem"
    cellHeight: 220
    clip: true
  }
  EmptyState { visible: table.isEmpty; text: search.text ? "No players found." : view.emptyText }
}
