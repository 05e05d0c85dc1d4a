import QtQuick
import Auctions
import Trading
import Ui

AuctionCreation {
  id: view
  haveCardsTableView: cards
  baseScroll: minimumBid.picker
  sellScroll: buyNowPrice.picker
  centralAnimationHandler: next
  tutorial: hand

  component Price: Column {
    property alias caption: heading.text
    property alias picker: picker
    property real maxHeight
    width: 680
    spacing: 20
    Caption { id: heading; width: parent.width; alignment: Qt.AlignHCenter }
    CoinWheel { id: picker; width: parent.width; height: Math.min(implicitHeight, parent.maxHeight) }
  }
  SubPage {
    id: page
    Caption {
      x: Theme.margin
      width: 520
      height: 448
      wrap: true
      alignment: Qt.AlignCenter
      text: view.status ? "TAP THE CARD TO CHANGE IT" : "CHOOSE A CARD TO SELL"
      color: view.status ? Theme.dim : Theme.ink
      fontSize: view.status ? Theme.note : Theme.caption
    }
    Column {
      x: page.width - width - Theme.margin
      y: (448 - height) / 2
      width: 520
      spacing: 20
      Caption {
        width: parent.width
        alignment: Qt.AlignHCenter
        text: "LISTING FEE"
        color: Theme.dim
        fontSize: Theme.note
      }
      Row {
        spacing: 20
        anchors.horizontalCenter: parent.horizontalCenter
        CoinIcon { anchors.verticalCenter: parent.verticalCenter }
        Caption { text: view.listingFee }
      }
    }
    CardsTable { id: cards; anchors.fill: parent; slotWidth: 320; hint: "Search your cards" }
    // The price pickers slide up over the card grid once a card is selected.
    Panel {
      id: pricePanel
      y: view.status ? 472 : page.height
      visible: y < page.height
      width: page.width
      height: page.height - 472 + radius
      Behavior on y { NumberAnimation { duration: 350; easing.type: Easing.OutCubic } }
      MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
      Price {
        id: minimumBid
        maxHeight: next.y - 240
        y: Math.max(40, (next.y - height - 260) / 2)
        x: view.status === AuctionCreation.BaseValueSet ? 60 : (parent.width - width) / 2
        caption: "MINIMUM BID"
        Behavior on x { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }
      }
      Price {
        id: buyNowPrice
        maxHeight: minimumBid.maxHeight
        y: minimumBid.y
        x: parent.width - width - 60
        caption: "BUY NOW"
        opacity: view.status === AuctionCreation.BaseValueSet ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: 300 } }
      }
      CentralButton { id: next; x: (parent.width - width) / 2; y: page.height - 472 - height - 130 }
      Caption {
        y: next.y + next.height + 16
        anchors.horizontalCenter: next.horizontalCenter
        text: view.status === AuctionCreation.BaseValueSet ? "SELL" : "NEXT"
        color: Theme.dim
        fontSize: Theme.note
      }
    }
  }
  PointingHand { id: hand }
}
