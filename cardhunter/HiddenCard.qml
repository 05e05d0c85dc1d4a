import Cardhunter
import Engine

// The back of a card. The map doesn't reveal which card the user will find.
Picture {
  property bool isLit: true  // whether the user is close enough to catch the card
  property bool isStreetCard: false  // this card appears near the user for a few minutes
  width: 150; height: 1.4 * width
  sprite: isStreetCard ? MapArt.streetCard : isLit ? MapArt.nearCard : MapArt.farCard
}
