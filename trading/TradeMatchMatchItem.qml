import QtQuick
import Trading
import Ui

TradeMatchMatchItem {
  id: row
  picture: body.picture
  teamLogo: body.teamLogo
  CollectorRow {
    id: body
    username: row.username
    playerCards: row.playerCards
    isSelected: row.isSelected
    onClicked: row.OnClickSelected()
    Rectangle {
      anchors.fill: parent
      radius: width / 2
      color: row.isSelected ? Theme.gold : "transparent"
      border { color: row.isSelected ? Theme.gold : Theme.dim; width: 5 }
      Icon {
        visible: row.isSelected
        anchors { fill: parent; margins: 14 }
        name: "check"
        color: Theme.night
        stroke: 3.4
      }
    }
  }
}
