import QtQuick
import Celebration
import Shell
import Ui

// Coins that fly to the coin balance in the top bar.
CoinsMovingAnimation {
  id: coins
  property alias target: flight.to
  signal arrived()  // emitted when the first coin reaches the balance
  function fly(start: point) { flight.fly(start, 1); }
  // The balance has just grown, so a single coin is already flying. Replace it with eight coins.
  onPlayed: start => { if (flight.isFlying) flight.fly(start, 8); }
  onHidden: flight.count = 0
  Flight {
    id: flight
    anchors.fill: parent
    thing: Component { CoinIcon {} }
    growth: 0.8
    turns: 1.5
    onArrived: coins.arrived()
  }
}
