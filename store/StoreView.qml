import QtQuick
import Shell
import Store
import Ui

StoreView {
  id: view
  tabBarAnimationHandler: handler
  body: body
  page: page
  TabBarAnimationHandler {
    id: handler
    tabs: [packs, boxes, coins, vip, deals]
    tabViews: [page, page, page, page, page]
  }
  Item {
    id: body
    anchors.fill: parent
    TabRow {
      x: Theme.margin
      y: 20
      Tab { id: packs; caption: "PACKS" }
      Tab { id: boxes; caption: "BOXES" }
      Tab { id: coins; caption: "COINS" }
      Tab { id: vip; caption: "VIP" }
      Tab { id: deals; caption: "POWER UPS" }
    }
    Button {
      anchors { right: parent.right; rightMargin: Theme.margin }
      y: 26
      width: 330
      height: 100
      kind: Button.Secondary
      caption: "FREE COINS"
      fontSize: Theme.note
      onClicked: view.FreeCoinButtonAction()
    }
    Item { id: page; anchors { fill: parent; topMargin: 160 } }
  }
}
