import QtQuick

// A list or grid of any length: Table { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }
TableViewBase {
  id: table
  ScrollBar { view: table }
}
