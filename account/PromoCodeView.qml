import QtQuick
import Account
import Ui

PromoCodeView {
  id: view
  promoCodeField: code
  errorMessageText: error
  Dialog {
    title: "PROMO CODE"
    Column {
      width: parent.width
      spacing: 30
      InputField {
        id: code
        width: parent.width
        placeholder: "Your code"
        alignment: TextInput.AlignHCenter
        characterLimit: 40
        onTextChanged: view.OnValueChange()
      }
      Item {
        width: parent.width; height: 60
        Label { id: error; visible: false; width: parent.width; alignment: Qt.AlignHCenter; color: Theme.red }
      }
    }
    buttons: [
      Button { caption: "CANCEL"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { isDefault: true; caption: "REDEEM"; width: 560; onClicked: view.OnRedeemAction() }
    ]
  }
}
