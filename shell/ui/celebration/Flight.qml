pragma ComponentBehavior: Bound
import QtQuick

// Sends items along a curve, one after another. To send eight coins, call coins.fly(start, 8):
//   Flight { id: coins; thing: Component { CoinIcon {} } to: balance.center }
Item {
  id: flight
  property Component thing
  property point from
  property point to
  property point bend: Qt.point(from.x, to.y)  // control point of the curve
  property int count: 1
  // radius of the circle around `from` on which all items except the first one start
  property real spread: 110
  // how much larger the items are halfway through the flight; 1 means twice their size
  property real growth: 0
  property real turns: 0  // number of full turns around the vertical axis, like a spinning coin
  property int itemDuration: 450  // flight time of each item, in milliseconds
  property int between: 70
  readonly property alias isFlying: motion.running
  property real time
  signal arrived()  // emitted when the first item arrives

  function fly(start: point, itemCount: int) {
    from = start;
    count = itemCount;
    motion.restart();
  }

  ParallelAnimation {
    id: motion
    NumberAnimation {
      target: flight
      property: "time"
      from: 0
      to: flight.itemDuration + flight.count * flight.between
      duration: flight.itemDuration + flight.count * flight.between
    }
    SequentialAnimation {
      PauseAnimation { duration: flight.itemDuration }
      ScriptAction { script: flight.arrived() }
    }
  }
  Repeater {
    model: flight.count
    Loader {
      id: loader
      required property int index
      readonly property real travel: Math.max(0, Math.min(1, (flight.time - index * flight.between) / flight.itemDuration))
      readonly property real remaining: 1 - travel
      readonly property real offset: index > 0 ? flight.spread * remaining : 0
      sourceComponent: flight.thing
      visible: travel > 0 && travel < 1
      x: remaining * remaining * flight.from.x + 2 * travel * remaining * flight.bend.x + travel * travel * flight.to.x + offset * Math.sin(index * 2.4) - width / 2
      y: remaining * remaining * flight.from.y + 2 * travel * remaining * flight.bend.y + travel * travel * flight.to.y + offset * Math.cos(index * 2.4) - height / 2
      scale: 1 + flight.growth * Math.sin(travel * Math.PI)
      transform: Scale {
        origin.x: loader.width / 2
        xScale: Math.abs(Math.cos(2 * Math.PI * flight.turns * loader.travel))
      }
    }
  }
}
