import QtQuick
import Engine
import Home
import Ui

// A tile that opens the screen where users earn free coins by watching videos.
ButtonBase {
  id: tile
  scale: isPressed ? 0.97 : 1
  GiftTile {
    anchors.fill: parent
    isReady: true
    isQuiet: true
    title: "WATCH A VIDEO"
    Icon { name: "play"; color: Theme.gold; width: 150; height: 150; anchors.centerIn: parent }
  }
}
