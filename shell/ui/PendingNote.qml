pragma ComponentBehavior: Bound
import QtQuick
import Ui

// What a list waits for, and the way to try again: in its middle, or behind its last entry.
Repeater {
  id: note
  required property TableViewBase list
  model: note.list.pending === TableViewBase.Nothing ? 0 : 1  // nothing is made for lists that never wait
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
      Label { visible: !note.list.tail; text: "This could not be loaded."; color: Theme.dim }
      Button { anchors.horizontalCenter: parent.horizontalCenter; kind: Button.Secondary; caption: "RELOAD"; onClicked: note.list.reloadTapped() }
    }
  }
}
