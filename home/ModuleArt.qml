pragma ComponentBehavior: Bound
import QtQuick
import Api
import Engine
import Ui

// A picture for an activity, such as trading: the activity's icon in front of sample cards or packs, on a
// background in the activity's color.
Item {
  id: art
  property int moduleId
  property bool isDimmed: false
  readonly property var cards: ({
      [HomeModule.CardHunter]: [6],
      [HomeModule.Contests]: [8, 1, 10],
      [HomeModule.Trading]: [3, 7],
      [HomeModule.Auctions]: [4]
    })[moduleId] ?? []
  readonly property var packs: ({
      [HomeModule.PackWars]: ["#1fa2c4", "#f99d30"],
      [HomeModule.MysteryBox]: ["#6d39c9"]
    })[moduleId] ?? []
  readonly property int sampleCount: cards.length + packs.length
  readonly property var colors: ModuleColors.Of(moduleId)

  component FannedItem: Item {
    required property int index
    readonly property real offset: index - (art.sampleCount - 1) / 2
    width: art.sampleCount > 2 ? 150 : 182
    height: width * 1.4
    x: (scene.width - width) / 2 + offset * 66
    y: Math.abs(offset) * 16
    z: 2 - Math.abs(offset)
    rotation: art.sampleCount > 1 ? offset * 14 : -6
  }
  // Renders the picture to a texture, so that the edges of the tilted items are antialiased, and scrolling
  // draws only one texture per tile. With software rendering on a scaled display, Qt 6.4 would leave the
  // texture empty.
  readonly property bool isSoftware: GraphicsInfo.api === GraphicsInfo.Software
  layer {
    enabled: background.textureSize.width > 0 && (!isSoftware || Screen.devicePixelRatio === 1)
    samples: 4
    smooth: !isSoftware
    textureSize: background.textureSize
  }
  StripedBackground {
    id: background
    anchors.fill: parent
    radius: Theme.radius
    from: art.colors[0] ?? Theme.raised
    to: art.colors[1] ?? Theme.court
    step: 130
  }
  // Placed above the center, because the activity's name is shown below.
  Item {
    id: scene
    width: 320
    height: 350
    anchors {
      horizontalCenter: parent.horizontalCenter
      verticalCenter: parent.verticalCenter
      verticalCenterOffset: -80
    }
    scale: Math.min(1, (art.height - 180) / height)
    Repeater {
      model: art.cards
      FannedItem {
        required property int modelData
        CardFace { enabled: false; width: parent.width; sample: parent.modelData }
      }
    }
    Repeater {
      model: art.packs
      FannedItem {
        required property string modelData
        PackFace {
          width: parent.width
          title: ""
          upper: parent.modelData
          lower: Qt.darker(parent.modelData, 2.4)
        }
      }
    }
    Picture {
      z: 3
      source: art.moduleId ? "Images/HomeModules/" + art.moduleId : ""
      width: art.sampleCount ? 170 : 250
      height: width
      anchors {
        horizontalCenter: parent.horizontalCenter
        bottom: parent.bottom
        bottomMargin: art.sampleCount ? 0 : 40
      }
    }
  }
  Panel { visible: art.isDimmed; anchors.fill: parent; opacity: 0.8 }
}
