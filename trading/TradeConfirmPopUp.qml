import QtQuick
import Trading
import Ui

TradeConfirmPopupHandler {
  id: view
  titleText: sheet.titleLabel
  tradeText: sentence
  cardsIGiveImages: sheet.gives
  cardsIWantImages: sheet.wants
  mComments: sheet.comment
  confirmButton: sheet.confirmButton
  OfferSheet {
    id: sheet
    Label { id: sentence; width: parent.width; wrap: true; maximumLineCount: 3; alignment: Qt.AlignHCenter }
    onEdited: view.OnCancelAction()
    onConfirmed: view.ConfirmButtonAction()
  }
}
