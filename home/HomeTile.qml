import QtQuick
import Engine
import Ui

// A way to one of the scenes: an icon, or a card that looks out of it.
ButtonBase {
  id: tile
  property string icon
  property string note
  property int sample: -1
  scale: isPressed ? 0.97 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Panel { anchors.fill: parent; color: tile.isPressed ? Theme.raised : Theme.court }
  Item {
    visible: tile.sample >= 0
    anchors { fill: parent; margins: 3 }
    clip: true
    CardFace { sample: tile.sample; enabled: false; width: 270; rotation: 12; x: parent.width - 290; y: 60 }
    Caption { x: 44; y: 44; text: tile.caption; fontSize: 92 }
    Label { x: 46; y: 154; text: tile.note; width: 340; wrap: true; color: Theme.dim; fontSize: 42 }
  }
  Column {
    visible: tile.sample < 0
    anchors.centerIn: parent
    spacing: 16
    Icon { name: tile.icon; color: Theme.gold; width: 110; height: 110; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { text: tile.caption; fontSize: 62; anchors.horizontalCenter: parent.horizontalCenter }
  }
}
