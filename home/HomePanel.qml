pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Home
import Navigation
import Ui

HomeView {
  id: view
  profilePic: face
  ScrollView {
    id: scroll
    anchors.fill: parent
    Column {
      x: Theme.margin
      width: scroll.width - 2 * Theme.margin
      topPadding: 40
      bottomPadding: 56
      spacing: Theme.gap

      ButtonBase {
        id: profile
        objectName: "profile"
        width: parent.width
        height: 180
        opacity: isPressed ? 0.6 : 1
        onClicked: view.Open(SceneType.ProfileScene)
        Rectangle {
          width: 170; height: 170; radius: 85
          anchors.verticalCenter: parent.verticalCenter
          color: Theme.court
          border { color: Theme.gold; width: 8 }
          Picture { id: face; source: "Images/Social/dummypic"; fill: Picture.Crop; radius: width / 2; anchors { fill: parent; margins: 12 } }
        }
        Column {
          x: 210
          width: parent.width - x
          anchors.verticalCenter: parent.verticalCenter
          Caption { text: view.nickName || "WELCOME"; fontSize: 96; width: parent.width }
          Label { visible: view.team !== ""; text: "Tonight you play for " + view.team; color: Theme.dim; width: parent.width }
        }
      }
      // The one loud thing here: new cards.
      Rectangle {
        width: parent.width
        height: 700
        radius: Theme.radius
        clip: true
        gradient: Gradient {
          orientation: Gradient.Horizontal
          GradientStop { position: 0; color: "#27408b" }
          GradientStop { position: 1; color: "#7d2bd0" }
        }
        Stripes { anchors.fill: parent; step: 260; opacity: 0.07; radius: Theme.radius }
        CardFan { first: 4; pack.visible: true; width: 760; x: 700; anchors.verticalCenter: parent.verticalCenter }
        Caption { x: 60; y: 90; text: "NEW CARDS\nARE WAITING"; fontSize: 128; lineHeight: 0.95 }
        Label { x: 64; y: 376; text: "Every pack holds a surprise"; color: Theme.soft; fontSize: 46 }
        Button { x: 60; y: 480; width: 560; caption: "OPEN PACKS"; onClicked: view.Open(SceneType.AlbumScene, 3) }
      }
      Flow {
        width: parent.width
        spacing: Theme.gap
        Repeater {
          model: [
            { caption: "ALBUM", note: "All that you collect", sample: 3, scene: SceneType.AlbumScene },
            { caption: "TRADE", note: "Swap what you have twice", sample: 1, scene: SceneType.TradeScene },
            { caption: "BATTLE", icon: "swords", scene: SceneType.PackwarScene },
            { caption: "CONTEST", icon: "trophy", scene: SceneType.ContestScene },
            { caption: "HUNTER", icon: "map", scene: SceneType.CardHunterOrvel },
            { caption: "GAMES", icon: "ball", scene: SceneType.MiniGamesScene },
            { caption: "AUCTION", icon: "hammer", scene: SceneType.AuctionScene },
            { caption: "QUESTS", icon: "quest", scene: SceneType.QuestScene }
          ]
          HomeTile {
            required property var modelData
            readonly property int inRow: sample < 0 ? 3 : 2
            width: Math.floor(((parent?.width ?? 0) - (inRow - 1) * Theme.gap) / inRow)
            height: sample < 0 ? 290 : 400
            caption: modelData.caption
            note: modelData.note ?? ""
            icon: modelData.icon ?? ""
            sample: modelData.sample ?? -1
            onClicked: view.Open(modelData.scene)
          }
        }
      }
    }
  }
}
