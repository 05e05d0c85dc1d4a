import QtQuick
import Feast
import Ui

// A card of a team, as it stands on the floor.
CardFace {
  id: card
  property int multiplier: 0  // 0: not told
  property bool isCaptain: false
  enabled: false
  MultiplierTag { visible: card.multiplier > 0; value: card.multiplier; cardWidth: card.width }
  Crown { visible: card.isCaptain; width: 30 + card.width * 0.27; height: width * 0.8; x: (card.width - width) / 2; y: -height * 0.74 }
}
