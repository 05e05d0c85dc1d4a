import QtQuick
import Trading
import Ui

TradeMatchDetailsViewController {
  id: view
  tradeCellPlace: own
  offersScrollRef: list
  offerCards: cards
  tutorialHand: hand
  newCardContent: received
  playerProfile: face
  tradeType: kind
  playerName: name

  SubPage {
    id: running
    visible: !view.isCompleted
    Item { id: own; width: parent.width; height: 620 }
    Caption { x: Theme.margin; y: 650; text: view.offers === 1 ? "1 OFFER" : view.offers + " OFFERS"; color: Theme.dim }
    TableView {
      id: list
      anchors { fill: parent; topMargin: 750 }
      cell: "Prefabs/TradeMatch/OfferCell"
      cellHeight: 190
      clip: true
    }
    TradeCards { id: cards; isCentred: true; visible: view.isChosen; anchors { fill: parent; topMargin: 960; bottomMargin: 190; leftMargin: Theme.margin; rightMargin: Theme.margin } }
    Row {
      anchors { bottom: parent.bottom; bottomMargin: 30; horizontalCenter: parent.horizontalCenter }
      spacing: Theme.gap
      Button { visible: view.canAnswer; caption: "DECLINE"; kind: Button.Secondary; onClicked: view.OnRejectAction() }
      Button { visible: view.canAnswer; caption: "ACCEPT"; isDefault: true; onClicked: view.OnAcceptAction() }
      Button { visible: view.canDelete; caption: "DELETE BID"; kind: Button.Secondary; onClicked: view.OnRejectTradeAction() }
    }
  }

  SubPage {
    visible: view.isCompleted
    NewCards { id: received; head: 120; anchors.fill: parent }
    UserPicture { id: face; x: Theme.margin; y: 24; width: 126; height: 126 }
    Caption { id: kind; x: 210; y: 24; fontSize: Theme.note; color: Theme.dim }
    Caption { id: name; x: 210; y: 70; width: parent.width - x - Theme.margin }
  }
  PointingHand { id: hand }
}
