import QtQuick
import Collection
import Shell
import Ui

StarredPanel {
  id: view
  tabBarAnimationHandler: handler
  wishlistCardsTableViewPanel: wishes
  keepsafeCardsTableViewPanel: safe

  TabBarAnimationHandler {
    id: handler
    tabs: [wishlist, vault]
    tabViews: [wishes, safe]
  }
  TabRow {
    id: row
    x: Theme.margin
    spacing: 24
    SubTab { id: wishlist; width: 580; caption: "WISHLIST"; icon: "heart"; isOn: true }
    SubTab { id: vault; width: 580; caption: "VAULT"; icon: "lock" }
  }
  IconButton {
    icon: "info"
    color: Theme.dim
    anchors { right: parent.right; rightMargin: 20; verticalCenter: row.verticalCenter }
    onClicked: view.OnInfoButtonAction()
  }
  Item {
    id: page
    anchors { fill: parent; topMargin: 148 }
    CardList {
      id: wishes
      width: page.width; height: page.height
      hint: "Search your wishlist"
      emptyText: "Your wishlist is empty. Open a card you need and tap the heart."
    }
    CardList {
      id: safe
      width: page.width; height: page.height
      hint: "Search your vault"
      emptyText: "Your vault is empty. Put cards here to keep them out of trades, auctions and contests."
    }
  }
}
