import QtQuick
import Trading
import Ui

TradeViewController {
  id: view
  tabs: [create, pool, mine]
  tabViews: [ways, all, own]
  allTrades: all
  myTrades: own

  CreateTradeTabView {
    id: ways
    visible: false
    anchors { fill: parent; topMargin: 160 }
    Column {
      x: Theme.margin
      spacing: Theme.gap
      Button { caption: "TRADE WITH FRIENDS"; onClicked: ways.OnDirectTradeCreate() }
      Button { caption: "MATCH & TRADE"; onClicked: ways.OnTradeMatchCreate() }
      Button { caption: "OPEN TRADE"; onClicked: ways.OnOpenTradeCreate() }
    }
  }
  TradeList { id: all; visible: false; anchors { fill: parent; topMargin: 160 } emptyText: "No trades are running." }
  TradeList { id: own; visible: false; isMine: true; anchors { fill: parent; topMargin: 160 } emptyText: "You have no such trades." }
  TabRow {
    z: 1
    x: Theme.margin
    y: 20
    Tab { id: create; caption: "CREATE" }
    Tab { id: pool; caption: "TRADES" }
    Tab { id: mine; caption: "MY TRADES" }
  }
}
