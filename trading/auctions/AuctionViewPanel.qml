import QtQuick
import Auctions
import Engine
import Ui

AuctionViewController {
  id: view
  auctionInfoText: info
  auctionCreatePanel: body

  // A way in: a tile with a picture, its name, and what is behind it.
  component Way: Tappable {
    id: way
    property alias caption: name.text
    property alias text: note.text
    default property alias art: stage.data
    height: 660
    scale: isPressed ? 0.97 : 1
    Behavior on scale { NumberAnimation { duration: 80 } }
    Panel { anchors.fill: parent }
    Item { id: stage; anchors { fill: parent; bottomMargin: 200 } }
    Column {
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 40 }
      Caption { id: name; width: parent.width; bestFit: true; height: 90 }
      Label { id: note; width: parent.width; color: Theme.dim }
    }
  }
  ScrollView {
    id: body
    anchors.fill: parent
    Column {
      x: Theme.margin
      width: body.width - 2 * x
      topPadding: 44
      bottomPadding: Theme.gap
      spacing: Theme.gap
      Caption { text: "AUCTIONS"; fontSize: Theme.title }
      Panel {
        width: parent.width
        height: 740
        gradient: Gradient {
          orientation: Gradient.Horizontal
          GradientStop { position: 0; color: "#24408f" }
          GradientStop { position: 1; color: "#7a2bc4" }
        }
        CardFan { first: 3; width: 700; anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter } }
        Column {
          x: 60
          width: 640
          spacing: Theme.gap
          anchors.verticalCenter: parent.verticalCenter
          Caption { text: "NEED COINS?"; fontSize: Theme.title }
          Label { width: parent.width; wrap: true; color: Theme.soft; text: "Your card goes to who bids most within a day, or at once for your price." }
          Button { caption: "SELL A CARD"; width: 560; isDefault: true; onClicked: view.OnAuctionCreate() }
        }
      }
      Row {
        spacing: Theme.gap
        Way {
          width: (body.width - 2 * Theme.margin - Theme.gap) / 2
          caption: "ALL AUCTIONS"
          text: "Bid for what you need"
          onClicked: view.OnViewAllAuction()
          Icon { name: "hammer"; color: Theme.gold; width: 220; height: 220; anchors.centerIn: parent }
        }
        Way {
          width: (body.width - 2 * Theme.margin - Theme.gap) / 2
          caption: "MY AUCTIONS"
          text: "What you sell and bid on"
          onClicked: view.OnViewMyAuction()
          Icon { name: "cards"; color: Theme.gold; width: 220; height: 220; anchors.centerIn: parent }
        }
      }
      Label { id: info; width: parent.width; wrap: true; alignment: Qt.AlignHCenter; color: Theme.dim }
    }
  }
}
