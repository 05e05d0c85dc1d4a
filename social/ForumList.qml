import QtQuick
import Social
import Ui

// Lists the forums. They share the available height, and scroll if it is too small.
ForumSelection {
  forums: [general, trade, collection, contests, hunter, battles]
  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      id: forumList
      readonly property real otherHeight: 5 * spacing + topPadding + bottomPadding
      readonly property real forumHeight: Math.max(290, (scroll.height - otherHeight) / 6)
      x: Theme.margin
      topPadding: 10
      bottomPadding: Theme.gap
      spacing: 24
      Forum {
        id: general
        height: forumList.forumHeight
        channel: "tolmGroup"
        name: "GENERAL"
        about: "Say hi and talk hoops"
        icon: "ball"
        from: "#2d4f9e"
        to: "#7d2cc4"
      }
      Forum {
        id: trade
        height: forumList.forumHeight
        channel: "tolmTradeGroup"
        name: "TRADE"
        about: "Who has what, who needs what"
        icon: "trade"
        from: "#0a4a66"
        to: "#1fa2c4"
      }
      Forum {
        id: collection
        height: forumList.forumHeight
        channel: "tolmCollectionGroup"
        name: "COLLECTION"
        about: "Rare pulls and full albums"
        icon: "cards"
        from: "#0d4d36"
        to: "#2fae74"
      }
      Forum {
        id: contests
        height: forumList.forumHeight
        channel: "tolmContestGroup"
        name: "CONTESTS"
        about: "Lineups that almost won"
        icon: "trophy"
        from: "#7a3d05"
        to: "#e08a1e"
      }
      Forum {
        id: hunter
        height: forumList.forumHeight
        channel: "tolmCardHunterGroup"
        name: "CARD HUNTER"
        about: "Where cards are hiding today"
        icon: "map"
        from: "#4a1263"
        to: "#c23fa4"
      }
      Forum {
        id: battles
        height: forumList.forumHeight
        channel: "tolmPackBattleGroup"
        name: "PACK BATTLE"
        about: "Rivals wanted"
        icon: "swords"
        from: "#5d0f24"
        to: "#e0455c"
      }
    }
  }
}
