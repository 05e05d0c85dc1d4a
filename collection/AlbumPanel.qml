import QtQuick
import Collection
import Navigation
import Ui

AlbumView {
  tabBarAnimationHandler: handler
  page: page
  TabBarAnimationHandler {
    id: handler
    tabs: [collections, starred, cards, inventory]
  }
  TabRow {
    id: row
    x: Theme.margin
    y: 20
    Tab { id: collections; caption: "ALBUM" }
    Tab { id: starred; caption: "WISHES" }
    Tab { id: cards; caption: "ALL CARDS" }
    Tab { id: inventory; caption: "PACKS" }
  }
  Item { id: page; anchors { fill: parent; topMargin: 160 } }
}
