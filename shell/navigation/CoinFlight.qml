import QtQuick
import Feast
import Shell
import Ui

// Coins that fly into the purse.
CoinsMovingAnimation {
  id: coins
  property alias target: flight.to
  signal arrived()  // the first one
  function fly(start: point) { flight.fly(start, 1); }
  // The coin that has just left was one of them.
  onPlayed: start => { if (flight.isFlying) flight.fly(start, 8); }
  Flight {
    id: flight
    anchors.fill: parent
    thing: Component { CoinIcon {} }
    growth: 0.8
    turns: 1.5
    onArrived: coins.arrived()
  }
}
