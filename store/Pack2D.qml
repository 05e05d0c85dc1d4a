import QtQuick
import Engine
import Ui

// A pack and its strip, as they look without a graphics card.
Item {
  id: pack
  property sprite bottomArt
  property sprite topArt
  property real tear: 0     // how far the strip is cut off and has flown away
  property real shake: 0    // from -1 to 1
  property real turn: 0     // about its upright axis, in degrees
  property real squeeze: 0  // it sinks away
  readonly property real cut: height * 60 / 560

  component Half: Item {
    id: half
    property alias art: art.sprite
    property real from: 0
    clip: art.sprite.isNull
    width: pack.width
    Picture { id: art; anchors.fill: parent; fill: Picture.Stretch }
    Wrapper { visible: art.sprite.isNull; y: -half.from; width: pack.width; height: pack.height; title: "ZKL" }
  }
  Item {
    anchors.fill: parent
    rotation: pack.shake * 4
    opacity: 1 - pack.squeeze
    transform: [
      Scale { origin.x: pack.width / 2; xScale: Math.cos(pack.turn * Math.PI / 180) },
      Translate { x: pack.shake * 14; y: pack.squeeze * pack.height * 0.9 }
    ]
    Half { art: pack.bottomArt; from: pack.cut; y: pack.cut; height: pack.height - pack.cut }
    Half {
      art: pack.topArt
      height: pack.cut
      visible: pack.tear < 1
      transformOrigin: Item.Right
      x: pack.tear * pack.width * 0.9
      y: -pack.tear * pack.height * (0.9 - 0.5 * pack.tear)
      rotation: pack.tear * 130
      opacity: Math.min(1, 3 * (1 - pack.tear))
    }
  }
}
