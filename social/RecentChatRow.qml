import QtQuick
import Engine
import Social
import Ui

ChatListCell {
  id: row
  userName: name
  lastMsg: words
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 8; bottomMargin: 8 }
    onClicked: row.TapAction()
    Panel { anchors.fill: parent }
    Caption { id: name; x: 40; y: 24; width: 1100 }
    Label { id: words; x: 40; y: 110; width: 1200; color: Theme.dim }
  }
}
