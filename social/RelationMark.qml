import QtQuick
import Engine
import Ui

// How the user stands to a player. A tap asks whether it shall end.
Tappable {
  id: mark
  property string word
  property color tone
  anchors.fill: parent
  opacity: isPressed ? 0.6 : 1
  Row {
    anchors.centerIn: parent
    spacing: 16
    Icon { name: "check"; color: mark.tone; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter }
    Caption { text: mark.word; color: mark.tone; fontSize: 54 }
  }
}
