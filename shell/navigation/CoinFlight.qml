pragma ComponentBehavior: Bound
import QtQuick
import Navigation
import Ui

// Coins that leave one after the other, each in a bow.
CoinsMovingAnimation {
  id: flight
  property point target
  signal arrived()  // the first one
  property point from
  property int count: 1
  property real time
  readonly property int lasting: 450  // for each
  readonly property int between: 70

  function fly(start: point) {
    from = start;
    count = 1;
    motion.restart();
  }
  // The coin that has just left was one of them.
  onPlayed: start => {
    from = start;
    count = 8;
  }

  ParallelAnimation {
    id: motion
    NumberAnimation { target: flight; property: "time"; from: 0; to: duration; duration: 1000 }
    SequentialAnimation {
      PauseAnimation { duration: flight.lasting }
      ScriptAction { script: flight.arrived() }
    }
  }
  Repeater {
    model: flight.count
    CoinIcon {
      required property int index
      readonly property real way: Math.max(0, Math.min(1, (flight.time - index * flight.between) / flight.lasting))
      readonly property real aside: index > 0 ? 110 * (1 - way) : 0
      visible: way > 0 && way < 1
      x: flight.from.x + (flight.target.x - flight.from.x) * way * way + aside * Math.sin(index * 2.4) - width / 2
      y: flight.from.y + (flight.target.y - flight.from.y) * way * (2 - way) + aside * Math.cos(index * 2.4) - height / 2
    }
  }
}
