import QtQuick
import Trading
import Ui

TradeConfirmPopupHandler {
  id: view
  titleText: frame.titleLabel
  tradeText: sentence
  cardsIGiveImages: gives.cards
  cardsIWantImages: wants.cards
  mComments: comment
  confirmButton: confirm

  component Side: Column {
    id: side
    property alias cards: cards
    property string caption
    property color tone: Theme.dim
    visible: cards.count > 0
    width: parent.width
    spacing: 16
    Row {
      spacing: 30
      Caption { text: side.caption; color: side.tone }
      Caption { text: side.cards.count === 1 ? "1  CARD" : side.cards.count + " CARDS" }
    }
    // In a low window the cards make room for the rest.
    TradeCards { id: cards; width: parent.width; height: Math.max(180, Math.min(400, view.height / 2 - 640)) }
  }

  Scrim {}
  AlertFrame {
    id: frame
    anchors.centerIn: parent
    title: "TRADE CONFIRMATION"
    Column {
      width: parent.width
      spacing: Theme.gap
      Label { id: sentence; width: parent.width; wrap: true; maximumLineCount: 3; alignment: Qt.AlignHCenter }
      Side { id: gives; caption: "YOU GIVE" }
      Side { id: wants; caption: "YOU GET"; tone: Theme.cyan }
      TextArea { id: comment; visible: false; width: parent.width; height: 200; placeholder: "Add a comment"; characterLimit: 200 }
    }
    buttons: [
      Button { caption: "EDIT"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { id: confirm; isDefault: true; caption: "CONFIRM"; width: 560; onClicked: view.ConfirmButtonAction() }
    ]
  }
}
