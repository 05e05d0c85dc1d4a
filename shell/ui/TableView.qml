import QtQuick
import Ui

// A list or grid of any length: TableView { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }
// Import Ui after QtQuick, which has a TableView too.
TableViewBase {
  id: table
  ScrollBar { view: table }
}
