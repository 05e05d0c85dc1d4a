import QtQuick
import Account
import Ui

PromoCodeView {
  id: view
  promoCodeField: code
  errorMessageText: error
  Scrim {}
  AlertFrame {
    anchors.centerIn: parent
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
      Label { id: error; opacity: visible ? 1 : 0; visible: false; width: parent.width; alignment: Qt.AlignHCenter; color: Theme.red }
      Item { width: 1; height: 1 }
    }
    buttons: [
      Button { caption: "CANCEL"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { caption: "REDEEM"; width: 560; onClicked: view.OnRedeemAction() }
    ]
  }
}
