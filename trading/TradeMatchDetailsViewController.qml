import QtQuick
import Shell
import Trading
import Ui

TradeMatchDetailsViewController {
  id: view
  tradeCellPlace: trade
  offersScrollRef: list
  tutorialHand: hand
  newCardContent: received
  playerProfile: face

  SubPage {
    visible: !view.isCompleted
    // Shows the trade. Taller while an offer is selected, because the list below then shows only that offer.
    Item {
      id: trade
      width: parent.width
      height: view.hasSelection ? Math.min(1440, parent.height - 580) : Math.min(900, parent.height * 0.46)
    }
    Caption {
      id: heading
      x: Theme.margin; y: trade.height + 10
      text: view.offers === 1 ? "1 OFFER" : view.offers + " OFFERS"
      color: Theme.dim
    }
    TableView {
      id: list
      anchors { fill: parent; topMargin: heading.y + 96 }
      cell: "Prefabs/TradeMatch/OfferCell"
      cellHeight: 290
      clip: true
    }
    Row {
      property real raised: view.canAnswer ? 1 : 0
      visible: raised > 0
      anchors {
        bottom: parent.bottom
        bottomMargin: 230 * raised - 200
        horizontalCenter: parent.horizontalCenter
      }
      spacing: 22
      Behavior on raised { NumberAnimation { duration: 250; easing.type: Easing.OutCubic } }
      Button {
        caption: "DECLINE"
        kind: Button.Secondary
        width: 551
        fontSize: 70
        onClicked: view.OnRejectAction()
      }
      Button {
        caption: "ACCEPT"
        isDefault: true
        width: 800
        fontSize: 70
        onClicked: view.OnAcceptAction()
      }
    }
    Button {
      visible: view.canDelete
      caption: "DELETE BID"
      kind: Button.Secondary
      width: 800
      fontSize: 70
      anchors { bottom: parent.bottom; bottomMargin: 30; horizontalCenter: parent.horizontalCenter }
      onClicked: view.OnRejectTradeAction()
    }
  }

  SubPage {
    visible: view.isCompleted
    NewCards { id: received; topPadding: 120; anchors.fill: parent }
    UserPicture { id: face; x: Theme.margin; y: 24; width: 126; height: 126 }
    Caption { text: view.tradeType; x: 210; y: 24; fontSize: Theme.note; color: Theme.dim }
    Caption { text: view.playerName; x: 210; y: 70; width: parent.width - x - Theme.margin }
  }
  PointingHand { id: hand }
}
