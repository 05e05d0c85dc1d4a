import Cardhunter
import Engine

// What lies on the map shows its back: nobody knows yet which card it is.
Picture {
  property bool isLit: true    // he may take it
  property bool isLost: false  // it lies in the street
  width: 150; height: 1.4 * width
  sprite: isLost ? MapArt.lostCard : isLit ? MapArt.nearCard : MapArt.farCard
}
