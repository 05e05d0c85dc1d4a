import QtQuick
import Account
import Engine
import Ui

Picture {
  width: 1536; height: parent ? parent.height : 0
  fill: Picture.Crop
  Wordmark { id: mark; anchors.centerIn: parent; slogan: "THE CARDS OF THE LEAGUE" }
  Caption { visible: !mark.visible; y: 64; anchors.horizontalCenter: parent.horizontalCenter; text: "ZKL TOLM"; fontSize: 92; color: Theme.glow }
}
