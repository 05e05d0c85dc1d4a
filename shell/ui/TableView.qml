import QtQuick
import Ui

// A list or grid of any length: TableView { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }
// Import Ui after QtQuick, which has a TableView too.
TableViewBase {
  id: table
  // What the list shows before it begins anew grows faint.
  property real clarity: pending === TableViewBase.FirstPage ? 0.3 : 1
  Behavior on clarity { NumberAnimation { duration: 200 } }
  onClarityChanged: content.opacity = clarity
  ScrollBar { view: table }
  PendingNote { list: table }
}
