import QtQuick
import Collection
import Engine
import Ui

// The facts and buttons below a card at full size.
Item {
  id: panel
  required property BigCardView view
  property alias heart: heart.badge  // the WISH button's icon

  component Fact: Row {
    id: fact
    property string name
    property string value
    visible: value !== ""
    spacing: 16
    Caption { text: fact.name; fontSize: Theme.note; color: Theme.dim }
    Caption { text: fact.value; fontSize: Theme.note }
  }
  component Action: ButtonBase {
    id: action
    property string icon
    property color tone: Theme.gold
    property bool isOn: false
    property alias badge: badge
    width: 190
    height: 260
    scale: isPressed ? 0.94 : 1
    Rectangle {
      id: badge
      width: 190; height: 190; radius: 95
      color: action.isOn ? Qt.darker(action.tone, 3.5) : Theme.court
      border { color: action.isOn ? action.tone : Theme.line; width: action.isOn ? 6 : 4 }
      Icon { name: action.icon; anchors { fill: parent; margins: 52 } color: action.tone }
    }
    Caption {
      text: action.caption
      y: 208
      anchors.horizontalCenter: parent.horizontalCenter
      fontSize: Theme.note
      color: action.isOn ? action.tone : Theme.dim
    }
  }

  Row {
    y: 40
    anchors.horizontalCenter: parent.horizontalCenter
    spacing: 60
    Fact { name: "SERIAL NUMBER"; value: panel.view.centerCardCountText }
    Fact { name: "PRINT RUN"; value: panel.view.centerCardCountText ? "" : panel.view.cardGlobalCountText }
    Fact { name: "COPIES"; value: panel.view.cardMyCountText }
    Fact { name: "FROM"; value: panel.view.setName }
  }
  Label {
    y: 118
    anchors.horizontalCenter: parent.horizontalCenter
    text: "Tap to flip, swipe down to close"
    color: Theme.dim
    SequentialAnimation on opacity {
      PauseAnimation { duration: 4000 }
      NumberAnimation { to: 0; duration: 400 }
    }
  }
  Row {
    y: 220
    anchors.horizontalCenter: parent.horizontalCenter
    spacing: 60
    Action {
      id: heart
      visible: panel.view.actions & BigCardView.Wish
      enabled: !panel.view.isWishing
      caption: "WISH"
      icon: panel.view.isWished ? "heart-full" : "heart"
      isOn: panel.view.isWished
      tone: panel.view.isWished ? Theme.red : Theme.gold
      onClicked: panel.view.BookMarkButtonAction()
    }
    Action {
      visible: panel.view.actions & BigCardView.Vault
      caption: "VAULT"
      icon: "lock"
      isOn: panel.view.isKeepSafe
      tone: panel.view.isKeepSafe ? Theme.green : Theme.gold
      onClicked: panel.view.KeepsafeButtonAction()
    }
    Action {
      visible: panel.view.actions & BigCardView.Show
      caption: "SHOWCASE"
      icon: panel.view.isShowcase ? "star-full" : "star"
      isOn: panel.view.isShowcase
      tone: panel.view.isShowcase ? Theme.glow : Theme.gold
      onClicked: panel.view.ShowcaseButtonAction()
    }
    Action {
      visible: panel.view.actions & BigCardView.Trade
      caption: "TRADE"
      icon: "trade"
      onClicked: panel.view.TradeButtonAction()
    }
    Action {
      visible: panel.view.actions & BigCardView.Auction
      caption: "AUCTION"
      icon: "hammer"
      onClicked: panel.view.BuyOrAuctionButton()
    }
    Action {
      visible: panel.view.actions & BigCardView.BuyPack
      caption: "BUY PACK"
      icon: "pack"
      onClicked: panel.view.BuyOrAuctionButton()
    }
  }
}
