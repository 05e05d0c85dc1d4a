import QtQuick
import Collection
import Shell
import Ui

AlbumView {
  id: view
  tabBarAnimationHandler: handler
  body: body
  collectionView: browser
  page: page
  TabBarAnimationHandler {
    id: handler
    tabs: [collections, starred, cards, inventory]
    tabViews: [browser, page, page, page]
  }
  Item {
    id: body
    anchors.fill: parent
    TabRow {
      x: Theme.margin
      y: 20
      slideDuration: 400
      Tab { id: collections; caption: "ALBUM" }
      Tab { id: starred; caption: "WISHES" }
      Tab { id: cards; caption: "ALL CARDS" }
      Tab {
        id: inventory
        caption: "PACKS"
        hitMargin: 56  // extends the tap area to include the badge
        Badge { count: view.packs; x: parent.width + 4; y: 4 }
      }
    }
    CollectionBrowser { id: browser; visible: false; anchors { fill: parent; topMargin: 160 } }
    Item { id: page; anchors { fill: parent; topMargin: 160 } }
  }
}
