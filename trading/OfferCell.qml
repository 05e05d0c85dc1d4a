import QtQuick
import Engine
import Shell
import Trading
import Ui

OfferCell {
  id: row
  button: button
  profilePic: face
  cards: cards
  ButtonBase {
    id: button
    objectName: "offer"
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 20 }
    sound: "trade_card_select"
    opacity: isPressed ? 0.6 : 1
    onClicked: row.OnSelectCell()
    Rectangle {
      anchors.fill: parent
      radius: Theme.radius
      gradient: Gradient {
        orientation: Gradient.Horizontal
        GradientStop { position: 0.2; color: Theme.court }
        GradientStop {
          position: 0.8
          color: row.isRejected ? Theme.court : row.isForMe ? "#148a9c" : "#4a1e4c"
        }
      }
      border { color: row.isSelected ? Theme.gold : Theme.line; width: row.isSelected ? 6 : 3 }
    }
    Caption {
      text: row.playerIndexLabel
      x: 34; width: 70
      color: Theme.dim
      anchors.verticalCenter: parent.verticalCenter
    }
    UserPicture { id: face; x: 100; width: 140; height: 140; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      text: row.username
      x: 274; y: parent.height / 2 - 84
      width: cards.x - x - 30
      fontSize: text.length > 11 ? 62 : 76
    }
    Caption {
      text: row.cardsText
      x: 274; y: parent.height / 2 + 8
      fontSize: 54
      color: row.isRejected ? Theme.red : Theme.glow
    }
    TradeCards {
      id: cards
      enabled: false  // so that a tap on the cards selects the offer instead of opening a card
      opacity: row.isRejected ? 0.4 : 1
      width: Math.min(660, cards.count * 176)
      height: parent.height - 24
      anchors { right: arrow.left; rightMargin: 24; verticalCenter: parent.verticalCenter }
    }
    Icon {
      id: arrow
      anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
      width: 54; height: 54
      name: row.isSelected ? "close" : "next"
      color: Theme.soft
    }
  }
}
