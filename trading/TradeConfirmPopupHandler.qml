import QtQuick
import Trading
import Ui

TradeConfirmPopupHandler {
  id: view
  titleText: dialog.titleLabel
  tradeText: sentence
  cardsIGiveImages: dialog.gives
  cardsIWantImages: dialog.wants
  mComments: dialog.comment
  confirmButton: dialog.confirmButton
  OfferSheet {
    id: dialog
    Label { id: sentence; width: parent.width; wrap: true; maximumLineCount: 3; alignment: Qt.AlignHCenter }
    onEditTapped: view.OnCancelAction()
    onConfirmTapped: view.ConfirmButtonAction()
  }
}
