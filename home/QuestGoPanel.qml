pragma ComponentBehavior: Bound
import QtQuick
import Api
import Engine
import Home
import Store
import Ui

// The right end of a quest's row: a picture of the activity, with a GO button that opens it. While the quest
// can still be completed, the panel casts a glow across the row.
StripedBackground {
  id: panel
  property int place  // a QuestCell.Place
  property bool canGo: true
  property real glowWidth: 0
  readonly property var style: ({
      [QuestCell.Trading]: { name: "TRADING", module: HomeModule.Trading, cards: [3, 7] },
      [QuestCell.PackWars]: { name: "PACK WARS", module: HomeModule.PackWars, packs: ["#1fa2c4", "#f99d30"] },
      [QuestCell.Contests]: { name: "CONTESTS", module: HomeModule.Contests, cards: [8, 1] },
      [QuestCell.CardHunter]: { name: "CARD HUNTER", module: HomeModule.CardHunter, cards: [6] },
      [QuestCell.MysteryBox]: { name: "MYSTERY BOX", module: HomeModule.MysteryBox, box: true },
      [QuestCell.PrizeWheel]: {
        name: "SPIN THE WHEEL",
        colors: ["#8657dd", "#2b1360"],
        picture: "Images/RewardIcons/Spin_Reward"
      },
      [QuestCell.Album]: { name: "ALBUM", colors: ["#35b5a0", "#0b4a48"], cards: [2, 5] },
      [QuestCell.Auctions]: { name: "AUCTIONS", module: HomeModule.Auctions, cards: [4] },
      [QuestCell.Store]: { name: "STORE", colors: ["#4f6fe0", "#142060"], box: true }
    })[place]
  readonly property var colors: style.colors ?? ModuleColors.Of(style.module)
  readonly property int sampleCount: (style.cards ?? style.packs ?? []).length
  signal goTapped
  width: 384
  radius: Theme.radius
  step: 130
  color: canGo ? "#14ffffff" : "#08ffffff"
  from: canGo ? Qt.lighter(colors[0], 1.15) : "#231d4a"
  to: canGo ? colors[1] : "#141030"

  component TiltedItem: Item {
    required property int index
    width: 150; height: 210
    x: (panel.width - width) / 2 + (index - (panel.sampleCount - 1) / 2) * 100
    y: 84
    rotation: panel.sampleCount > 1 ? index * 20 - 10 : 6
  }
  Rectangle {
    visible: panel.canGo
    x: -width + panel.radius
    z: -1
    width: panel.glowWidth; height: parent.height
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: Qt.alpha(panel.colors[0], 0) }
      GradientStop { position: 0.4; color: Qt.alpha(panel.colors[0], 0.12) }
      GradientStop { position: 1; color: Qt.alpha(panel.colors[0], 0.75) }
    }
  }
  Glow { visible: panel.canGo; x: -40; y: -60; width: 464; height: 400; color: "white"; opacity: 0.35 }
  Item {
    anchors.fill: parent
    opacity: panel.canGo ? 1 : 0.3
    Repeater {
      model: panel.style.cards ?? []
      TiltedItem {
        required property int modelData
        CardFace { enabled: false; width: parent.width; sample: parent.modelData }
      }
    }
    Repeater {
      model: panel.style.packs ?? []
      TiltedItem {
        required property string modelData
        PackFace { width: 142; title: ""; upper: parent.modelData; lower: Qt.darker(parent.modelData, 2.4) }
      }
    }
    BoxPlaceholder {
      visible: panel.style.box ?? false
      width: 220; height: 168
      y: 84
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Picture {
      source: panel.style.picture ?? ""
      width: 190; height: 190
      y: 76
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Caption {
      text: panel.style.name
      x: 16; y: 10
      width: parent.width - 32; height: 70
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 62
    }
  }
  Button {
    visible: panel.canGo
    x: 24; y: parent.height - 126
    width: parent.width - 48; height: 106
    caption: "GO"
    fontSize: 74
    onClicked: panel.goTapped()
  }
}
