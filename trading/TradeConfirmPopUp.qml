import Trading
import Ui

TradeConfirmPopupHandler {
  id: view
  Page {
    title: "YOUR TRADE"
    Button { caption: "EDIT"; kind: Button.Secondary; onClicked: view.OnCancelAction() }
    Button { caption: "CONFIRM"; isDefault: true; onClicked: view.ConfirmButtonAction() }
  }
}
