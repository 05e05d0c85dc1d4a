import QtQuick
import Packwars
import Shell
import Store
import Ui

PackwarStoreView {
  id: view
  tabs: handler
  offerList: offerList
  inventory: ownPacks
  BattleBackground { anchors.fill: parent; line: -300; tilt: 5 }
  TabBarAnimationHandler { id: handler; tabs: [store, inventory]; tabViews: [storePage, ownPage] }
  TabRow {
    x: Theme.margin
    y: 20
    Tab { id: store; caption: "BATTLE PACKS" }
    Tab {
      id: inventory
      caption: "MY PACKS"
      hitMargin: 56  // extends the tap area to the badge
      Badge { count: view.badge; x: parent.width + 4; y: 4 }
    }
  }
  Item {
    id: storePage
    width: parent.width
    anchors { top: parent.top; topMargin: 160; bottom: parent.bottom }
    PackwarOfferList {
      id: offerList
      anchors.fill: parent
      tableView: table
      OfferTable { id: table; cell: "Prefabs/Store/StoreItem" }
      EmptyListLabel { visible: table.isEmpty; text: "Battle packs\nare not available" }
    }
  }
  Item {
    id: ownPage
    width: parent.width
    anchors { top: parent.top; topMargin: 160; bottom: parent.bottom }
    TableView {
      id: ownPacks
      anchors { fill: parent; margins: Theme.margin - Theme.gap / 2 }
      clip: true
      cell: "Prefabs/Album/InventoryPackItem"
      cellWidth: Math.floor(width / 2)
      cellHeight: 840
      fixedCol: 2
    }
    EmptyState {
      visible: ownPacks.isEmpty
      text: "No battle packs left.\nGrab one in the store!"
      cards.pack.visible: true
      cards.pack.title: "PACK WARS"
    }
  }
}
