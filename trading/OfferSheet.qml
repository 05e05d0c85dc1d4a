import QtQuick
import Trading
import Ui

// Lays out the dialog that confirms an offer: any items that the caller adds, the cards on both sides, an
// optional comment field, and the buttons EDIT and CONFIRM.
Dialog {
  id: dialog
  property alias gives: sides.givenCards
  property alias wants: sides.wantedCards
  property alias comment: comment  // hidden by default
  property alias confirmButton: confirm
  default property alias header: header.data
  signal editTapped
  signal confirmTapped

  title: "TRADE CONFIRMATION"
  Column {
    x: -44
    width: parent.width + 88
    spacing: Theme.gap
    Item { id: header; width: parent.width; height: childrenRect.height }
    TradeSides {
      id: sides
      // the height that the rest of the dialog leaves
      readonly property real freeHeight: dialog.parent.height - header.height - (comment.visible ? 800 : 560)
      width: parent.width
      height: Math.max(460, Math.min(900, freeHeight))
      showsCounts: true
      topPadding: 40
      bottomPadding: 40
    }
    TextArea { id: comment; visible: false; width: parent.width; height: 200; placeholder: "Add a comment" }
  }
  buttons: [
    Button { caption: "EDIT"; kind: Button.Secondary; width: 560; onClicked: dialog.editTapped() },
    Button {
      id: confirm
      isDefault: true
      caption: "CONFIRM"
      width: 560
      onClicked: dialog.confirmTapped()
    }
  ]
}
