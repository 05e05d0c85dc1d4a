import QtQuick
import Auctions
import Shell
import Ui

AuctionSubTabs {
  tabBar: bar
  TabBarAnimationHandler { id: bar; tabs: [featured, all]; tabViews: [best, rest] }
  TabRow {
    x: Theme.margin
    y: 20
    Tab { id: featured; caption: "FEATURED"; isOn: true }
    Tab { id: all; caption: "ALL" }
  }
  // Each list loads when it is first shown.
  AuctionList { id: best; visible: false; kind: 1; y: 160; width: parent.width; height: parent.height - y }
  AuctionList { id: rest; visible: false; kind: 0; y: 160; width: parent.width; height: parent.height - y }
}
