import QtQuick
import Engine
import Trading
import Ui

TradeMatchMatchItem {
  id: row
  player: player
  mTeamIcon: logo
  mPlayerCards: count

  Tappable {
    id: touch
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 12; bottomMargin: 12 }
    onClicked: row.OnClickSelected()
    Panel { anchors.fill: parent; color: touch.isPressed || row.isSelected ? Theme.raised : Theme.court; border { color: row.isSelected ? Theme.gold : Theme.line; width: row.isSelected ? 7 : 3 } }
    TCPlayerCell {
      id: player
      playerImage: face
      playerName: name
      anchors.fill: parent
      Picture { id: face; x: 34; width: 150; height: 150; radius: 75; fill: Picture.Crop; anchors.verticalCenter: parent.verticalCenter }
      Caption { id: name; x: 220; y: 36; width: 800 }
    }
    Row {
      x: 220; y: 118
      spacing: 14
      Label { id: count; color: Theme.dim }
      Label { text: "cards"; color: Theme.dim }
    }
    Picture { id: logo; width: 120; height: 120; anchors { right: check.left; rightMargin: 40; verticalCenter: parent.verticalCenter } }
    Rectangle {
      id: check
      width: 80; height: 80; radius: 40
      anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
      color: row.isSelected ? Theme.gold : "transparent"
      border { color: row.isSelected ? Theme.gold : Theme.dim; width: 5 }
      Icon { visible: row.isSelected; anchors { fill: parent; margins: 16 } name: "check"; color: Theme.night; stroke: 4 }
    }
  }
}
