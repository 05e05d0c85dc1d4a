import QtQuick
import Collection
import Engine
import Navigation
import Ui

StarredPanel {
  id: view
  tabBarAnimationHandler: handler
  wishlistCardsTableViewPanel: wishes
  keepsafeCardsTableViewPanel: safe

  component Choice: ToggleBase {
    id: choice
    property alias caption: word.text
    property alias icon: shape.name
    readonly property color ink: isOn ? Theme.ink : Theme.dim
    group: (parent as TabRow)?.group ?? null
    width: 580
    height: 110
    opacity: isPressed ? 0.6 : 1
    Panel { anchors.fill: parent; radius: height / 2; color: choice.isOn ? Theme.raised : "transparent" }
    Row {
      anchors.centerIn: parent
      spacing: 24
      Icon { id: shape; width: 52; height: 52; anchors.verticalCenter: parent.verticalCenter; color: choice.ink }
      Caption { id: word; fontSize: Theme.action; color: choice.ink }
    }
  }
  TabBarAnimationHandler {
    id: handler
    tabs: [wishlist, vault]
    tabViews: [wishes, safe]
  }
  TabRow {
    id: row
    x: Theme.margin
    spacing: 24
    Choice { id: wishlist; caption: "WISHLIST"; icon: "heart"; isOn: true }
    Choice { id: vault; caption: "VAULT"; icon: "lock" }
  }
  IconButton { icon: "info"; color: Theme.dim; anchors { right: parent.right; rightMargin: 20; verticalCenter: row.verticalCenter } onClicked: view.OnInfoButtonAction() }
  Item {
    id: page
    anchors { fill: parent; topMargin: 148 }
    CardList {
      id: wishes
      width: page.width; height: page.height
      hint: "Search your wishes"
      emptyText: "You wish for nothing yet. Open a card that you need, and tap its heart."
    }
    CardList {
      id: safe
      width: page.width; height: page.height
      hint: "Search your vault"
      emptyText: "Your vault is empty. Cards in it can't be traded by mistake."
    }
  }
}
