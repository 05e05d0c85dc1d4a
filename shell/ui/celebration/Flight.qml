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
      readonly property real elapsed: flight.time - index * flight.between  // time since this item's start
      readonly property real travel: Math.max(0, Math.min(1, elapsed / flight.itemDuration))
      readonly property real remaining: 1 - travel
      readonly property real offset: index > 0 ? flight.spread * remaining : 0
      // Returns the current x or y coordinate on the curve, given those of its start, control point and end.
      function coordinate(from: real, bend: real, to: real): real {
        return remaining * remaining * from + 2 * travel * remaining * bend + travel * travel * to;
      }
      sourceComponent: flight.thing
      visible: travel > 0 && travel < 1
      x: coordinate(flight.from.x, flight.bend.x, flight.to.x) + offset * Math.sin(index * 2.4) - width / 2
      y: coordinate(flight.from.y, flight.bend.y, flight.to.y) + offset * Math.cos(index * 2.4) - height / 2
      scale: 1 + flight.growth * Math.sin(travel * Math.PI)
      transform: Scale {
        origin.x: loader.width / 2
        xScale: Math.abs(Math.cos(2 * Math.PI * flight.turns * loader.travel))
      }
    }
  }
}
