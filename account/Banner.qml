import QtQuick
import Account
import Engine
import Ui

// A banner on the landing screen. In a short window, the bottom of the picture is cropped, but the title
// stays visible.
Picture {
  id: banner
  readonly property real visibleHeight: parent ? parent.height : 0
  width: 1536; height: Math.max(visibleHeight, 2053)
  fill: Picture.Crop
  Wordmark {
    id: mark
    anchors.horizontalCenter: parent.horizontalCenter
    y: (banner.visibleHeight - height) / 2
    slogan: "YOUR LEAGUE. YOUR CARDS."
  }
  Caption {
    visible: !mark.visible
    y: 64
    anchors.horizontalCenter: parent.horizontalCenter
    text: "ZKL TOLM"
    fontSize: 92
    color: Theme.glow
  }
}
