import QtQuick
import Collection
import Shell
import Ui

CardViewPanel {
  collectionNameText: collection
  groupNameText: group
  tabBarAnimationHandler: handler
  allCardsTableViewPanel: allCards
  haveCardsTableViewPanel: haveCards
  needCardTableViewPanel: needCards

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Caption {
    id: group
    x: Theme.margin; y: 30
    width: parent.width - 2 * x
    height: 110
    bestFit: true
    fontSize: Theme.title
    color: Theme.head
  }
  Label { id: collection; x: Theme.margin; y: 144; width: parent.width - 2 * x; color: Theme.dim }
  TabBarAnimationHandler {
    id: handler
    tabs: [all, have, need]
    tabViews: [allCards, haveCards, needCards]
  }
  TabRow {
    x: Theme.margin; y: 212
    Tab { id: all; caption: "ALL" }
    Tab { id: have; caption: "HAVE" }
    Tab { id: need; caption: "NEED" }
  }
  Item {
    id: page
    anchors { fill: parent; topMargin: 350 }
    SmallCardView {
      id: allCards
      width: page.width; height: page.height
      showsAll: true
      list: allList
      CardList { id: allList; anchors.fill: parent; hasSearchField: false; emptyText: "No Cards Available" }
    }
    CardGrid {
      id: haveCards
      width: page.width; height: page.height
      hint: "Search your cards"
      emptyText: "You don't have any cards from this set yet."
    }
    SmallCardView {
      id: needCards
      width: page.width; height: page.height
      list: needList
      CardList {
        id: needList
        anchors.fill: parent
        hint: "Search cards you need"
        emptyText: "You've got them all!"
      }
    }
  }
}
