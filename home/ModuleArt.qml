pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui

// A picture for an activity, such as trading: the activity's icon in front of sample cards or packs, on a
// background in the activity's color.
StripedBackground {
  id: art
  property int moduleId
  readonly property var style: ({
      1: { upper: "#35a06a", lower: "#0d4b32", cards: [6] },
      3: { upper: "#ffb24a", lower: "#a84d04", cards: [8, 1, 10] },
      4: { upper: "#e0455c", lower: "#5d0f24", packs: ["#1fa2c4", "#f99d30"] },
      6: { upper: "#1fa2c4", lower: "#0a4a66", cards: [3, 7] },
      9: { upper: "#e858a4", lower: "#5c1044", packs: ["#6d39c9"] },
      10: { upper: "#8657dd", lower: "#2b1360" },
      11: { upper: "#4f6fe0", lower: "#142060", cards: [4] },
      12: { upper: "#f58f2c", lower: "#7a3305" }
    })[moduleId] ?? { upper: Theme.raised, lower: Theme.court }
  readonly property var sampleItems: style.cards ?? style.packs ?? []
  radius: Theme.radius
  from: style.upper
  to: style.lower
  step: 130

  component FannedItem: Item {
    required property int index
    readonly property real offset: index - (art.sampleItems.length - 1) / 2
    width: art.sampleItems.length > 2 ? 150 : 182
    height: width * 1.4
    x: (scene.width - width) / 2 + offset * 66
    y: Math.abs(offset) * 16
    z: 2 - Math.abs(offset)
    rotation: art.sampleItems.length > 1 ? offset * 14 : -6
  }
  // Renders the tilted items to a texture, so that their edges are antialiased.
  Item {
    anchors.fill: parent
    layer { enabled: art.textureSize.width > 0; samples: 4; textureSize: art.textureSize }
    // Placed above the center, because the activity's name is shown below.
    Item {
      id: scene
      width: 320
      height: 350
      anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -80 }
      scale: Math.min(1, (art.height - 180) / height)
      Repeater {
        model: art.style.cards ?? []
        FannedItem {
          required property int modelData
          CardFace { enabled: false; width: parent.width; sample: parent.modelData }
        }
      }
      Repeater {
        model: art.style.packs ?? []
        FannedItem {
          required property string modelData
          PackFace { width: parent.width; title: ""; upper: parent.modelData; lower: Qt.darker(parent.modelData, 2.4) }
        }
      }
      Picture {
        z: 3
        source: art.moduleId ? "Images/HomeModules/" + art.moduleId : ""
        width: art.sampleItems.length ? 170 : 250
        height: width
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: art.sampleItems.length ? 0 : 40 }
      }
    }
  }
}
