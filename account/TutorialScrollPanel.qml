import QtQuick
import Account
import Engine
import Navigation
import Ui

TutorialPanelView {
  scrollViewTrans: window
  tabViewPanel: strip
  tabs: [collect, complete, trade, play]
  tabViews: [collectPage, completePage, tradePage, playPage]

  component Lesson: Item {
    property alias icon: shape.name
    property alias title: title.text
    property alias text: words.text
    width: 1536
    height: parent.height
    Column {
      anchors.centerIn: parent
      width: 1200
      spacing: 60
      Icon { id: shape; width: 480; height: 480; stroke: 1.3; color: Theme.gold; anchors.horizontalCenter: parent.horizontalCenter }
      Caption { id: title; width: parent.width; alignment: Qt.AlignHCenter; fontSize: 130 }
      Label { id: words; width: parent.width; wrap: true; alignment: Qt.AlignHCenter; color: Theme.soft; fontSize: 56; lineHeight: 1.2 }
    }
  }

  Page { id: page; title: "HOW TO PLAY" }
  TabRow {
    x: Theme.margin
    y: page.contentTop - 50
    Tab { id: collect; caption: "COLLECT" }
    Tab { id: complete; caption: "COMPLETE" }
    Tab { id: trade; caption: "TRADE" }
    Tab { id: play; caption: "PLAY" }
  }
  Item {
    id: window
    anchors { fill: parent; topMargin: page.contentTop + 90 }
    clip: true
    Item {
      id: strip
      height: parent.height
      Lesson { id: collectPage; icon: "pack"; title: "OPEN PACKS"; text: "Every pack holds new cards of the league's players. Coins buy them, and some are free." }
      Lesson { id: completePage; x: 1536; icon: "album"; title: "FILL YOUR ALBUM"; text: "Cards belong to collections. Complete one, and a reward is yours." }
      Lesson { id: tradePage; x: 3072; icon: "trade"; title: "SWAP WITH OTHERS"; text: "Offer the cards that you have twice for those that you miss, or let the highest bidder have them." }
      Lesson { id: playPage; x: 4608; icon: "swords"; title: "PLAY YOUR CARDS"; text: "Send them into battles and contests. Strong cards win coins, packs and badges." }
    }
  }
}
