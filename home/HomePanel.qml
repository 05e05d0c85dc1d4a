pragma ComponentBehavior: Bound
import QtQuick
import Home
import Navigation
import Ui

HomeView {
  id: view
  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      x: Theme.margin
      width: scroll.width - 2 * Theme.margin
      topPadding: 56
      bottomPadding: 56
      spacing: Theme.gap

      Item {
        width: parent.width
        height: greeting.height
        Column {
          id: greeting
          width: parent.width - 170
          Caption { text: view.nickName ? "HELLO, " + view.nickName : "WELCOME"; upperCase: true; fontSize: Theme.title; width: parent.width }
          Label { visible: view.team !== ""; text: "Tonight you play for " + view.team; color: Theme.dim; width: parent.width }
        }
        IconButton {
          objectName: "profile"
          icon: "user"
          iconSize: 90
          color: Theme.gold
          anchors { right: parent.right; verticalCenter: parent.verticalCenter }
          onClicked: view.Open(SceneType.ProfileScene)
        }
      }
      HomeTile {
        width: parent.width
        height: 480
        caption: "OPEN PACKS"
        note: "New cards are waiting in the store"
        icon: "pack"
        onClicked: view.Open(SceneType.StoreScene)
      }
      Grid {
        id: grid
        columns: 2
        spacing: Theme.gap
        Repeater {
          model: [
            { caption: "ALBUM", icon: "album", scene: SceneType.AlbumScene, from: "#1fa2c4", to: "#0a3148" },
            { caption: "TRADE", icon: "trade", scene: SceneType.TradeScene, from: "#35a06a", to: "#0d3b2a" },
            { caption: "BATTLE", icon: "swords", scene: SceneType.PackwarScene, from: "#c62f45", to: "#5d0f24" },
            { caption: "CONTEST", icon: "trophy", scene: SceneType.ContestScene, from: "#c9761d", to: "#5c2e03" },
            { caption: "HUNTER", icon: "map", scene: SceneType.CardHunterOrvel, from: "#35a06a", to: "#0a3148" },
            { caption: "GAMES", icon: "ball", scene: SceneType.MiniGamesScene, from: "#6d39c9", to: "#1f0f45" },
            { caption: "AUCTION", icon: "hammer", scene: SceneType.AuctionScene, from: "#27407f", to: "#16213f" },
            { caption: "QUESTS", icon: "quest", scene: SceneType.QuestScene, from: "#7b2cbf", to: "#2b1055" }
          ]
          HomeTile {
            required property var modelData
            width: (scroll.width - 2 * Theme.margin - Theme.gap) / 2
            height: 290
            caption: modelData.caption
            icon: modelData.icon
            from: modelData.from
            to: modelData.to
            onClicked: view.Open(modelData.scene)
          }
        }
      }
    }
  }
}
