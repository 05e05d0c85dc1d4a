import Cardhunter
import Engine

// Shows the back of a card, so that the map doesn't reveal which card the user will find.
Picture {
  property bool isLit: true  // whether the user is close enough to catch the card
  // true for a card that appears near the user for a few minutes, false for a venue's card
  property bool isStreetCard: false
  width: 150; height: 1.4 * width
  sprite: isStreetCard ? MapArt.streetCard : isLit ? MapArt.nearCard : MapArt.farCard
}
