import QtQuick
import Contests
import Shell
import Ui

MultiContestManager {
  id: view
  body: lists
  belowTabs: screens
  tabBar: bar
  allContests: all
  myContests: mine

  Item {
    id: lists
    anchors { fill: parent; topMargin: 160 }
    ContestList { id: all; visible: false; width: parent.width; height: parent.height }
    ContestList { id: mine; visible: false; width: parent.width; height: parent.height; isMine: true }
  }
  Item { id: screens; anchors { fill: parent; topMargin: 160 } }
  TabBarAnimationHandler { id: bar; tabs: [allTab, mineTab]; tabViews: [all, mine] }
  TabRow {
    visible: !view.isCovered
    x: Theme.margin
    y: 20
    Tab { id: allTab; sound: "button_tap"; caption: "ALL" }
    Tab { id: mineTab; sound: "button_tap"; caption: "MY CONTESTS" }
  }
}
