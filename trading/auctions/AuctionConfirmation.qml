import QtQuick
import Auctions
import Ui

AuctionConfirmation {
  id: view
  currentPriceValueText: minimumBid.value
  buyNowValueText: buyNow.value
  playerFrontIcon: face
  infoText: info

  component Price: Column {
    property alias value: value
    property alias caption: heading.text
    spacing: 6
    Caption { id: heading; fontSize: Theme.note; color: Theme.dim }
    Row {
      spacing: 20
      CoinIcon { anchors.verticalCenter: parent.verticalCenter }
      Caption { id: value; fontSize: 110 }
    }
  }
  Dialog {
    title: "YOUR AUCTION"
    Row {
      spacing: 90
      anchors.horizontalCenter: parent.horizontalCenter
      CardFace { id: face; enabled: false; width: 460 }
      Column {
        anchors.verticalCenter: parent.verticalCenter
        spacing: 60
        Price { id: minimumBid; caption: "MINIMUM BID" }
        Price { id: buyNow; caption: "BUY NOW" }
        Label {
          id: info
          width: 560
          wrap: true
          color: Theme.dim
          text: "Ends in 24 hours. The top bid wins, unless someone taps BUY NOW."
        }
      }
    }
    buttons: [
      Button { caption: "EDIT"; kind: Button.Secondary; width: 560; onClicked: view.OnCancelAction() },
      Button { caption: "CONFIRM"; isDefault: true; width: 560; onClicked: view.ConfirmButtonAction() }
    ]
  }
}
