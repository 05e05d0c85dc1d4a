import QtQuick
import Auctions
import Shell
import Ui

AuctionSubTabs {
  tabBar: bar
  TabBarAnimationHandler { id: bar; tabs: [featuredTab, allTab]; tabViews: [featuredList, allList] }
  TabRow {
    x: Theme.margin
    y: 20
    Tab { id: featuredTab; sound: "button_tap"; caption: "FEATURED"; isOn: true }
    Tab { id: allTab; sound: "button_tap"; caption: "ALL" }
  }
  // Each list loads when it is first shown.
  AuctionList {
    id: featuredList
    visible: false
    kind: AuctionListView.Featured
    y: 160
    width: parent.width; height: parent.height - y
  }
  AuctionList {
    id: allList
    visible: false
    kind: AuctionListView.All
    y: 160
    width: parent.width; height: parent.height - y
  }
}
