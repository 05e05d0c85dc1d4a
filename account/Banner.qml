import QtQuick
import Account
import Engine
import Account

Picture {
  width: 1536; height: parent ? parent.height : 0
  fill: Picture.Crop
  Wordmark { anchors.centerIn: parent; slogan: "THE CARDS OF THE LEAGUE" }
}
