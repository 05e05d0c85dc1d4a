pragma ComponentBehavior: Bound
import QtQuick
import Ui

// A list's loading spinner, replaced by a RELOAD button if loading fails. Centered if the list is empty,
// otherwise after the last entry.
Repeater {
  id: note
  required property TableViewBase list
  // Creates nothing unless the list is loading or has failed to load.
  model: note.list.pending === TableViewBase.Nothing ? 0 : 1
  Item {
    readonly property bool isBeside: note.list.isHorizontal && note.list.tail > 0
    readonly property bool isBelow: !note.list.isHorizontal && note.list.tail > 0
    x: isBeside ? note.list.content.x + note.list.content.width - width : 0
    y: isBelow ? note.list.content.y + note.list.content.height - height : 0
    width: isBeside ? note.list.tail : note.list.width
    height: isBelow ? note.list.tail : note.list.height
    Spinner { anchors.centerIn: parent; visible: note.list.pending !== TableViewBase.Failed }
    Column {
      anchors.centerIn: parent
      visible: note.list.pending === TableViewBase.Failed
      spacing: Theme.gap
      Label { visible: !note.list.tail; text: "Couldn't load. Try again."; color: Theme.dim }
      Button {
        anchors.horizontalCenter: parent.horizontalCenter
        kind: Button.Secondary
        caption: "RELOAD"
        onClicked: note.list.reloadTapped()
      }
    }
  }
}
