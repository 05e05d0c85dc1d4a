import Cardhunter
import Engine

// The back of a card. The map doesn't reveal which card the user will find.
Picture {
  property bool isLit: true  // the user is close enough to catch it
  property bool isLost: false  // a street card: one that appears near the user for a few minutes
  width: 150; height: 1.4 * width
  sprite: isLost ? MapArt.lostCard : isLit ? MapArt.nearCard : MapArt.farCard
}
