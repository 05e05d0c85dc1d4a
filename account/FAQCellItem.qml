import QtQuick
import Engine
import Ui

// An FAQ entry. Tapping the question shows or hides the answer.
Tappable {
  id: cell
  required property string question
  required property string answer
  property bool isOpen: false
  width: parent?.width ?? 0
  height: words.height + 72
  onClicked: isOpen = !isOpen
  Panel { anchors.fill: parent; color: cell.isPressed ? Theme.raised : Theme.court }
  Column {
    id: words
    x: 44; y: 36
    width: parent.width - 190
    spacing: 20
    Label { text: cell.question; width: parent.width; wrap: true; fontSize: 52; font.weight: Font.Medium }
    Label {
      visible: cell.isOpen
      text: cell.answer
      width: parent.width
      wrap: true
      color: Theme.soft
      lineHeight: 1.15
    }
  }
  Icon {
    name: cell.isOpen ? "minus" : "plus"
    color: Theme.gold
    width: 60; height: 60
    y: 38
    anchors { right: parent.right; rightMargin: 44 }
  }
}
