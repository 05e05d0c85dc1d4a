pragma ComponentBehavior: Bound
import QtQuick

// Sends items along a curve, one after another:
//   Flight { id: coins; thing: Component { CoinIcon {} } to: purse.center }      coins.fly(start, 8)
Item {
  id: flight
  property Component thing
  property point from
  property point to
  property point bend: Qt.point(from.x, to.y)  // control point of the curve
  property int count: 1
  property real spread: 110  // distance between the items at the start
  property real growth: 0  // how much larger they are halfway; 1 doubles the size
  property real turns: 0  // full turns around the vertical axis, like a spinning coin
  property int itemDuration: 450  // flight time of each item, in milliseconds
  property int between: 70
  readonly property alias isFlying: motion.running
  property real time
  signal arrived()  // when the first item arrives

  function fly(start: point, things: int) {
    from = start;
    count = things;
    motion.restart();
  }

  ParallelAnimation {
    id: motion
    NumberAnimation { target: flight; property: "time"; from: 0; to: flight.itemDuration + flight.count * flight.between; duration: flight.itemDuration + flight.count * flight.between }
    SequentialAnimation {
      PauseAnimation { duration: flight.itemDuration }
      ScriptAction { script: flight.arrived() }
    }
  }
  Repeater {
    model: flight.count
    Loader {
      id: one
      required property int index
      readonly property real way: Math.max(0, Math.min(1, (flight.time - index * flight.between) / flight.itemDuration))
      readonly property real rest: 1 - way
      readonly property real aside: index > 0 ? flight.spread * rest : 0
      sourceComponent: flight.thing
      visible: way > 0 && way < 1
      x: rest * rest * flight.from.x + 2 * way * rest * flight.bend.x + way * way * flight.to.x + aside * Math.sin(index * 2.4) - width / 2
      y: rest * rest * flight.from.y + 2 * way * rest * flight.bend.y + way * way * flight.to.y + aside * Math.cos(index * 2.4) - height / 2
      scale: 1 + flight.growth * Math.sin(way * Math.PI)
      transform: Scale { origin.x: one.width / 2; xScale: Math.abs(Math.cos(2 * Math.PI * flight.turns * one.way)) }
    }
  }
}
