pragma ComponentBehavior: Bound
import QtQuick

// A fan of example cards, optionally with a pack in front. Decorates pages, tiles and empty lists. `first` is
// the index of the first example card to show.
Item {
  id: fan
  property int first: 0
  property int count: 3
  property alias pack: pack
  implicitWidth: 640
  implicitHeight: width * 0.72

  Repeater {
    model: fan.count
    CardFace {
      required property int index
      readonly property real side: index - (fan.count - 1) / 2
      enabled: false
      sample: fan.first + index
      width: fan.width * 0.42
      x: (fan.width - width) / 2 + side * fan.width * 0.23
      y: fan.width * (0.03 + 0.05 * Math.abs(side))
      z: -Math.abs(side)
      rotation: side * 11
    }
  }
  PackFace {
    id: pack
    visible: false
    width: fan.width * 0.44
    anchors.centerIn: parent
  }
}
