import QtQuick
import Celebration
import Ui

// A card in a team, with its multiplier and, for the captain, a crown.
CardFace {
  id: card
  property int multiplier: 0  // 0 hides the multiplier
  property bool isCaptain: false
  enabled: false
  MultiplierTag { visible: card.multiplier > 0; value: card.multiplier; cardWidth: card.width }
  Crown {
    visible: card.isCaptain
    width: 30 + card.width * 0.27; height: width * 0.8
    x: (card.width - width) / 2; y: -height * 0.74
  }
}
