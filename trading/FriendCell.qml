import Trading
import Ui

FriendCell {
  id: row
  picture: body.picture
  teamLogo: body.teamLogo
  CollectorRow {
    id: body
    username: row.username
    playerCards: row.playerCards
    onClicked: row.OnSelectCell()
    Icon { anchors { fill: parent; margins: 10 } name: "next"; color: Theme.gold }
  }
}
