import QtQuick
import Contests
import Engine
import Celebration
import Ui

CaptainItem {
  id: row
  card: face
  teamIcon: logo
  width: parent?.width ?? 0
  height: 190
  scale: isPressed ? 0.98 : 1

  Rectangle {
    anchors.fill: parent
    radius: Theme.radius
    color: row.isCaptain ? "#4a2c10" : Theme.court
    border { color: row.isCaptain ? Theme.gold : Theme.line; width: row.isCaptain ? 6 : 3 }
  }
  CardFace { id: face; enabled: false; x: 30; width: 114; anchors.verticalCenter: parent.verticalCenter }
  Caption { text: row.playerNameText; x: 180; y: 26; width: parent.width - x - 320; fontSize: 78 }
  Row {
    x: 180; y: 112
    spacing: 20
    Picture { id: logo; width: 54; height: 54 }
    Caption { text: row.positionText; fontSize: 52; color: Theme.dim }
  }
  Rectangle {
    width: 104; height: 74
    radius: 20
    color: Theme.glow
    anchors { right: mark.left; rightMargin: 36; verticalCenter: parent.verticalCenter }
    Caption { anchors.centerIn: parent; text: row.multiplier + "x"; fontSize: 62; color: Theme.night }
  }
  Item {
    id: mark
    width: 120; height: 96
    anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
    Crown { visible: row.isCaptain; anchors.fill: parent }
    Rectangle {
      visible: !row.isCaptain
      width: 70; height: 70
      radius: 35
      color: "transparent"
      border { color: Theme.dim; width: 5 }
      anchors.centerIn: parent
    }
  }
}
