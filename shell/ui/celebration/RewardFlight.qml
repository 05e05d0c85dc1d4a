import QtQuick
import Celebration
import Ui

// Coins, or stars for experience points, that fly to the top bar during a celebration.
Flight {
  id: flight
  property bool isStars: false
  thing: isStars ? star : coin
  spread: 60
  growth: 1.4
  turns: isStars ? 0 : 2
  itemDuration: 900
  between: 80
  Component { id: coin; CoinIcon {} }
  Component { id: star; Icon { name: "star-full"; color: "#c79bff"; width: 66; height: 66 } }
}
