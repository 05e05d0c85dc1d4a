import QtQuick
import Engine
import Ui

// The way to coins for a film.
ButtonBase {
  id: tile
  scale: isPressed ? 0.97 : 1
  Panel { anchors.fill: parent }
  Icon { id: sign; name: "play"; color: Theme.gold; x: 50; width: 120; height: 120; anchors.verticalCenter: parent.verticalCenter }
  Column {
    anchors { left: sign.right; leftMargin: 40; right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
    Caption { width: parent.width; text: "FREE COINS" }
    Label { width: parent.width; text: "Watch a video"; color: Theme.dim }
  }
}
