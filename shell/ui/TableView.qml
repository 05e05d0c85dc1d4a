import QtQuick
import Ui

// A list or grid of any length:
//   TableView { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }
// Import Ui after QtQuick, because QtQuick has its own TableView.
TableViewBase {
  id: table
  // Opacity of the rows, reduced while the list reloads.
  property real clarity: pending === TableViewBase.FirstPage ? 0.3 : 1
  Behavior on clarity { NumberAnimation { duration: 200 } }
  onClarityChanged: content.opacity = clarity
  ScrollBar { view: table }
  ListLoadingState { list: table }
}
