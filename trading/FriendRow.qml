import Trading
import Ui

FriendCell {
  id: row
  picture: body.picture
  username: body.username
  playerCards: body.playerCards
  teamLogo: body.teamLogo
  CollectorRow {
    id: body
    onClicked: row.OnSelectCell()
    Icon { anchors { fill: parent; margins: 10 } name: "next"; color: Theme.gold }
  }
}
