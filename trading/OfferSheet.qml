import QtQuick
import Trading
import Ui

// The last look at an offer: below what it holds, both sides and a comment, and then the way back or on.
Item {
  id: sheet
  property alias titleLabel: frame.titleLabel
  property alias gives: gives.cards
  property alias wants: wants.cards
  property alias comment: comment  // it has its place only while it is seen
  property alias confirmButton: confirm
  default property alias head: head.data
  readonly property real room: (height - head.height) / 2 - 600  // for the cards of a side; they leave the rest in reach
  signal edited
  signal confirmed
  anchors.fill: parent

  component Side: Column {
    id: side
    property alias cards: cards
    property string caption
    property real room
    property color tone: Theme.dim
    visible: cards.count > 0
    width: parent.width
    spacing: 16
    Row {
      spacing: 30
      Caption { text: side.caption; color: side.tone }
      Caption { text: side.cards.count === 1 ? "1  CARD" : side.cards.count + " CARDS" }
    }
    TradeCards { id: cards; width: parent.width; height: Math.max(180, Math.min(520, side.room)) }
  }

  Scrim {}
  AlertFrame {
    id: frame
    anchors.centerIn: parent
    title: "TRADE CONFIRMATION"
    Column {
      width: parent.width
      spacing: Theme.gap
      Item { id: head; width: parent.width; height: childrenRect.height }
      Side { id: gives; caption: "YOU GIVE"; room: sheet.room }
      Side { id: wants; caption: "YOU GET"; tone: Theme.cyan; room: sheet.room }
      TextArea { id: comment; visible: false; width: parent.width; height: 200; placeholder: "Add a comment" }
    }
    buttons: [
      Button { caption: "EDIT"; kind: Button.Secondary; width: 560; onClicked: sheet.edited() },
      Button { id: confirm; isDefault: true; caption: "CONFIRM"; width: 560; onClicked: sheet.confirmed() }
    ]
  }
}
