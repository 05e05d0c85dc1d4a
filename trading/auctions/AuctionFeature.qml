import QtQuick
import Auctions
import Ui

AuctionFeature {
  id: view
  coinText: cost
  Dialog {
    title: "FEATURE YOUR AUCTION?"
    isClosable: true
    closesOnOutsideTap: false
    onClosed: view.OnCancelAction()
    Column {
      width: parent.width
      spacing: Theme.gap
      bottomPadding: 41
      Icon {
        name: "star-full"
        color: Theme.glow
        width: 220; height: 220
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Label {
        width: parent.width
        wrap: true
        alignment: Qt.AlignHCenter
        fontSize: 54
        text: "Featured auctions go on the first page and sell for up to 100 coins more."
      }
      Row {
        spacing: 24
        anchors.horizontalCenter: parent.horizontalCenter
        CoinIcon { anchors.verticalCenter: parent.verticalCenter }
        Caption { id: cost; color: Theme.glow }
      }
    }
    buttons: [
      Button {
        caption: "NO, THANKS"
        kind: Button.Secondary
        width: 560
        onClicked: view.LeftButtonAction()
      },
      Button { caption: "FEATURE IT"; isDefault: true; width: 560; onClicked: view.RightButtonAction() }
    ]
  }
}
