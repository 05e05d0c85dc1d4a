import QtQuick
import Engine
import Trading
import Ui

OfferCell {
  id: row
  button: button
  profilePic: face
  playerIndexLabel: place
  username: name
  cardsText: cards
  ButtonBase {
    id: button
    objectName: "offer"
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    sound: "trade_card_select"
    opacity: isPressed ? 0.6 : 1
    onClicked: row.OnSelectCell()
    Panel { anchors.fill: parent; border.color: row.isSelected ? Theme.gold : Theme.line }
    Caption { id: place; x: 36; width: 70; color: Theme.dim; anchors.verticalCenter: parent.verticalCenter }
    UserPicture { id: face; x: 110; width: 120; height: 120; anchors.verticalCenter: parent.verticalCenter }
    Caption { id: name; anchors { left: face.right; leftMargin: 36; right: cards.left; rightMargin: 30; verticalCenter: parent.verticalCenter } }
    Caption { id: cards; anchors { right: turn.left; rightMargin: 30; verticalCenter: parent.verticalCenter } fontSize: Theme.note; color: row.isRejected ? Theme.red : Theme.gold }
    Icon { id: turn; anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter } width: 54; height: 54; name: row.isSelected ? "close" : "next"; color: Theme.dim }
  }
}
