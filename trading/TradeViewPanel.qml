import QtQuick
import Trading
import Ui

TradeViewController {
  id: view
  body: page
  tabs: [create, pool, mine]
  tabViews: [ways, all, own]
  allTrades: all
  myTrades: own

  Item {
    id: page
    anchors.fill: parent
    CreateTradeTabView {
      id: ways
      carriedCard: card
      visible: false
      anchors { fill: parent; topMargin: 160 }
      ScrollView {
        id: scroll
        anchors.fill: parent
        Column {
          id: tiles
          readonly property real share: Math.max(440, (scroll.height - 2 * spacing - topPadding - bottomPadding - (along.visible ? along.height + spacing : 0)) / 3)
          x: Theme.margin
          topPadding: 10
          bottomPadding: Theme.gap
          spacing: Theme.gap
          Panel {
            id: along
            visible: ways.preselectedSide !== ""
            width: 1444
            height: 330
            CardFace { id: card; enabled: false; x: 56; width: 200; anchors.verticalCenter: parent.verticalCenter }
            Column {
              x: 310
              anchors.verticalCenter: parent.verticalCenter
              Caption { text: ways.preselectedSide + " THIS CARD"; color: Theme.cyan }
              Label { text: "How do you want to trade?"; color: Theme.soft }
            }
          }
          MenuTile {
            height: tiles.share
            title: "TRADE WITH FRIENDS"
            text: "Make one of your friends an offer."
            icon: "social"
            cards: 0
            from: "#2d4f9e"; to: "#7d2cc4"
            onClicked: ways.OnDirectTradeCreate()
            onInfoTapped: ways.OnClickInfo(TradematchHelpInfo.DirectTrade)
          }
          MenuTile {
            height: tiles.share
            title: "MATCH & TRADE"
            text: "Tell us which card you need. We'll find who has it."
            icon: "search"
            cards: 4
            from: "#0a4a66"; to: "#1fa2c4"
            onClicked: ways.OnTradeMatchCreate()
            onInfoTapped: ways.OnClickInfo(TradematchHelpInfo.TradeMatch)
          }
          MenuTile {
            height: tiles.share
            title: "OPEN TRADE"
            text: "Put your cards out there, and take the best bid."
            icon: "trade"
            cards: 8
            from: "#5d0f24"; to: "#e0455c"
            onClicked: ways.OnOpenTradeCreate()
            onInfoTapped: ways.OnClickInfo(TradematchHelpInfo.OpenTrade)
          }
        }
      }
    }
    TradeList { id: all; visible: false; anchors { fill: parent; topMargin: 160 } }
    TradeList { id: own; visible: false; isMine: true; anchors { fill: parent; topMargin: 160 } }
  }
  // Not part of the page, which is hidden while a sub-screen is open. The tabs stay visible.
  TabRow {
    x: Theme.margin
    y: 20
    Tab { id: create; sound: "button_tap"; caption: "CREATE" }
    Tab { id: pool; sound: "button_tap"; caption: "TRADES" }
    Tab { id: mine; sound: "button_tap"; caption: "MY TRADES" }
  }
}
