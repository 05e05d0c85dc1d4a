import QtQuick
import Shell
import Trading
import Ui

TradeMatchConfirmation {
  id: view
  users: [one, two, three, four, five]
  mCardsGive: dialog.gives
  mCardsWant: dialog.wants
  mComments: dialog.comment

  component User: TCPlayerCell {
    playerImage: face
    playerName: name
    width: 236
    height: 226
    UserPicture { id: face; width: 150; height: 150; anchors.horizontalCenter: parent.horizontalCenter }
    Caption {
      id: name
      x: 8; y: 160
      width: parent.width - 16; height: 60
      alignment: Qt.AlignCenter
      bestFit: true
      smallestSize: 34
      fontSize: Theme.note
    }
  }
  OfferSheet {
    id: dialog
    Row {
      anchors.horizontalCenter: parent.horizontalCenter
      User { id: one }
      User { id: two }
      User { id: three }
      User { id: four }
      User { id: five }
    }
    onEditTapped: view.OnCancelAction()
    onConfirmTapped: view.OnDone()
  }
}
