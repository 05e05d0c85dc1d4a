pragma ComponentBehavior: Bound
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
  Repeater {  // nothing is made for lists that never wait
    model: table.pending === TableViewBase.Nothing ? 0 : 1
    Item {
      readonly property bool isBeside: table.isHorizontal && table.tail > 0
      readonly property bool isBelow: !table.isHorizontal && table.tail > 0
      x: isBeside ? table.content.x + table.content.width - width : 0
      y: isBelow ? table.content.y + table.content.height - height : 0
      width: isBeside ? table.tail : table.width
      height: isBelow ? table.tail : table.height
      Spinner { anchors.centerIn: parent; visible: table.pending !== TableViewBase.Failed }
      Column {
        anchors.centerIn: parent
        visible: table.pending === TableViewBase.Failed
        spacing: Theme.gap
        Label { visible: !table.tail; text: "This could not be loaded."; color: Theme.dim }
        Button { anchors.horizontalCenter: parent.horizontalCenter; kind: Button.Secondary; caption: "RELOAD"; onClicked: table.reloadTapped() }
      }
    }
  }
}
