import QtQuick
import Cardhunter
import Engine

// A card that pops up from a slot in the street. The slot is at x and y.
Item {
  id: card
  property alias clips: clips  // play the clip "Map_Card_PopUp" to make the card pop up
  property int delay  // time before the card pops up, in milliseconds
  property real rise: 0  // 0: below the street, 1: fully visible
  readonly property rect tapArea: Qt.rect(-100, -270, 200, 300)

  onVisibleChanged: if (visible) clips.Play("Map_Card_PopUp")

  Picture {
    sprite: MapArt.light
    fill: Picture.Stretch
    width: 380; height: 170
    x: -width / 2; y: -height / 2
    opacity: Math.min(1, 2 * card.rise)
  }
  Item {
    x: -100; y: -300; width: 200; height: 302
    clip: card.rise < 1
    HiddenCard { isStreetCard: true; width: 160; x: 20; y: 302 - 250 * card.rise }
  }
  Rectangle {
    visible: card.rise > 0 && card.rise < 1
    x: -92; y: -5
    width: 184; height: 9
    radius: 4
    color: "#ffe9b8"
  }
  Clips {
    id: clips
    Clip {
      name: "Map_Card_PopUp"
      SequentialAnimation {
        PropertyAction { target: card; property: "rise"; value: 0 }
        PauseAnimation { duration: card.delay }
        NumberAnimation { target: card; property: "rise"; to: 1; duration: 700; easing.type: Easing.OutBack }
      }
    }
  }
}
