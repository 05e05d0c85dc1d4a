import QtQuick
import Account
import Engine
import Ui

TutorialPanelView {
  scrollViewTrans: viewport
  tabViewPanel: pages
  tabs: [collect, complete, trade, play]
  tabViews: [collectPage, completePage, tradePage, playPage]

  component TutorialPage: Item {
    property alias picture: pictureArea.data
    property alias title: title.text
    property alias text: words.text
    width: 1536
    height: parent.height
    Column {
      anchors.centerIn: parent
      width: 1200
      spacing: 60
      Item { id: pictureArea; width: 900; height: 660; anchors.horizontalCenter: parent.horizontalCenter }
      Caption { id: title; width: parent.width; alignment: Qt.AlignHCenter; fontSize: 130 }
      Label {
        id: words
        width: parent.width
        wrap: true
        alignment: Qt.AlignHCenter
        color: Theme.soft
        fontSize: 56
        lineHeight: 1.2
      }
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
    id: viewport
    anchors { fill: parent; topMargin: page.contentTop + 90 }
    clip: true
    Item {
      id: pages
      height: parent.height
      TutorialPage {
        id: collectPage
        picture: CardFan { first: 4; pack.visible: true; width: 900 }
        title: "OPEN PACKS"
        text: "Every pack is loaded with player cards. Buy packs with coins, or grab free ones."
      }
      TutorialPage {
        id: completePage
        x: 1536
        picture: CardFan { first: 0; count: 5; width: 660; x: 120; y: 60 }
        title: "FILL YOUR ALBUM"
        text: "Every card belongs to a collection. Complete the set to earn a reward."
      }
      TutorialPage {
        id: tradePage
        x: 3072
        picture: [
          CardFace { sample: 1; x: 20; y: 70 },
          CardFace { sample: 2; x: 453; y: 30 },
          Icon { name: "trade"; color: Theme.gold; width: 160; height: 160; x: 370; y: 500 }
        ]
        title: "TRADE LIKE A GM"
        text: "Trade your duplicates for the cards you need, or auction them off to the highest bidder."
      }
      TutorialPage {
        id: playPage
        x: 4608
        picture: [
          CardFace { sample: 4; x: 60; y: 40; rotation: -8 },
          CardFace { sample: 5; x: 413; y: 40; rotation: 8 }
        ]
        title: "PLAY YOUR CARDS"
        text: "Use your cards to win coins and packs in contests. Or rip open a pack and battle for its cards."
      }
    }
  }
}
