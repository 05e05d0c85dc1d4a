import QtQuick
import Trading
import Ui

TradeViewController {
  id: view
  body: page
  tabs: [createTab, tradesTab, myTradesTab]
  tabViews: [createView, allList, myList]
  allTrades: allList
  myTrades: myList

  Item {
    id: page
    anchors.fill: parent
    CreateTradeTabView {
      id: createView
      preselectedCard: card
      visible: false
      anchors { fill: parent; topMargin: 160 }
      ScrollView {
        id: scroll
        anchors.fill: parent
        Column {
          id: tiles
          readonly property real preselectionHeight: preselection.visible ? preselection.height + spacing : 0
          readonly property real otherHeight: preselectionHeight + 2 * spacing + topPadding + bottomPadding
          readonly property real tileHeight: Math.max(440, (scroll.height - otherHeight) / 3)
          x: Theme.margin
          topPadding: 10
          bottomPadding: Theme.gap
          spacing: Theme.gap
          Panel {
            id: preselection
            visible: createView.preselectedSide !== ""
            width: 1444
            height: 330
            CardFace {
              id: card
              enabled: false
              x: 56
              width: 200
              anchors.verticalCenter: parent.verticalCenter
            }
            Column {
              x: 310
              anchors.verticalCenter: parent.verticalCenter
              Caption { text: createView.preselectedSide + " THIS CARD"; color: Theme.cyan }
              Label { text: "How do you want to trade?"; color: Theme.soft }
            }
          }
          MenuTile {
            height: tiles.tileHeight
            title: "TRADE WITH FRIENDS"
            text: "Make a friend an offer."
            icon: "social"
            cards: 0
            from: "#2d4f9e"; to: "#7d2cc4"
            onClicked: createView.OnDirectTradeCreate()
            onInfoTapped: createView.OnClickInfo(TradematchHelpInfo.DirectTrade)
          }
          MenuTile {
            height: tiles.tileHeight
            title: "MATCH & TRADE"
            text: "Tell us which card you need. We'll see who has it."
            icon: "search"
            cards: 4
            from: "#0a4a66"; to: "#1fa2c4"
            onClicked: createView.OnTradeMatchCreate()
            onInfoTapped: createView.OnClickInfo(TradematchHelpInfo.TradeMatch)
          }
          MenuTile {
            height: tiles.tileHeight
            title: "OPEN TRADE"
            text: "Put your cards out there, and take the best bid."
            icon: "trade"
            cards: 8
            from: "#5d0f24"; to: "#e0455c"
            onClicked: createView.OnOpenTradeCreate()
            onInfoTapped: createView.OnClickInfo(TradematchHelpInfo.OpenTrade)
          }
        }
      }
    }
    TradeList { id: allList; visible: false; anchors { fill: parent; topMargin: 160 } }
    TradeList { id: myList; visible: false; isMine: true; anchors { fill: parent; topMargin: 160 } }
  }
  // Outside `page`, so that the tabs stay visible while a sub-screen hides the page.
  TabRow {
    x: Theme.margin
    y: 20
    Tab { id: createTab; sound: "button_tap"; caption: "CREATE" }
    Tab { id: tradesTab; sound: "button_tap"; caption: "TRADES" }
    Tab { id: myTradesTab; sound: "button_tap"; caption: "MY TRADES" }
  }
}
