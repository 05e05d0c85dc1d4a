import QtQuick
import Cardhunter
import Engine

// A card that pops up from a slot in the street. The slot is at x and y.
Item {
  id: card
  property alias clips: clips  // to start the animation: clips.Play("Map_Card_PopUp")
  property int wait  // delay before the card pops up, in milliseconds
  property real out: 0  // 0: below the street, 1: fully visible
  readonly property rect body: Qt.rect(-100, -270, 200, 300)  // the area that can be tapped

  onVisibleChanged: if (visible) clips.Play("Map_Card_PopUp")

  Picture { sprite: MapArt.light; fill: Picture.Stretch; width: 380; height: 170; x: -width / 2; y: -height / 2; opacity: Math.min(1, 2 * card.out) }
  Item {
    x: -100; y: -300; width: 200; height: 302
    clip: card.out < 1
    HiddenCard { isLost: true; width: 160; x: 20; y: 302 - 250 * card.out }
  }
  Rectangle { visible: card.out > 0 && card.out < 1; x: -92; y: -5; width: 184; height: 9; radius: 4; color: "#ffe9b8" }
  Clips {
    id: clips
    Clip {
      name: "Map_Card_PopUp"
      SequentialAnimation {
        PropertyAction { target: card; property: "out"; value: 0 }
        PauseAnimation { duration: card.wait }
        NumberAnimation { target: card; property: "out"; to: 1; duration: 700; easing.type: Easing.OutBack }
      }
    }
  }
}
