import QtQuick
import Packwars
import Ui

// One of the five card slots on each side. It shows an unplayed card, both cards of a round that this side
// has won, or an empty frame after a lost round.
PackwarUserCardCellBase {
  id: place
  property bool isMine: true
  property bool isHighlighted: false  // true if the user can play this card now
  property bool isDimmed: false
  property bool isMarked: true  // whether a check mark is shown after a won or tied round
  readonly property color sideColor: isMine ? "#2f9bff" : "#ff3f58"
  readonly property color winnerColor: isMine ? "#ff3f58" : "#2f9bff"
  readonly property bool isInHand: cardState === PackwarUserCardCellBase.InHand
  readonly property bool isLost: cardState === PackwarUserCardCellBase.Lost
  readonly property bool isWon: cardState === PackwarUserCardCellBase.Won ||
                                cardState === PackwarUserCardCellBase.Drawn
  readonly property bool isFaceUp: isInHand ? isMine : isWon
  card: own
  beatenCard: beaten
  width: 264; height: width * 1.4
  sound: ""
  enabled: isMine && isInHand
  scale: isPressed ? 0.95 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }
  // Draws attention to the slot after it has received the cards of a round.
  function bounce() { bouncing.restart(); }
  SequentialAnimation {
    id: bouncing
    NumberAnimation { target: place; property: "scale"; to: 0.5; duration: 150; easing.type: Easing.OutQuad }
    NumberAnimation { target: place; property: "scale"; to: 1; duration: 350; easing.type: Easing.OutBack }
  }

  Rectangle {
    visible: place.isHighlighted && place.isInHand
    anchors { fill: parent; margins: -9 }
    radius: 29
    color: Theme.gold
  }

  // The empty frame, shown while the card is on the table, or after the opponent has won it
  Rectangle {
    visible: place.cardState === PackwarUserCardCellBase.Played || place.isLost
    anchors.fill: parent
    radius: width * 0.08
    color: "#60040810"
    border {
      color: Qt.alpha(place.isLost ? place.winnerColor : place.sideColor, 0.5)
      width: 4
    }
    Icon {
      visible: place.isLost
      name: "close"
      anchors.centerIn: parent
      width: place.width * 0.4; height: width
      color: Qt.alpha(place.winnerColor, 0.85)
      stroke: 2.6
    }
  }
  Rectangle {
    visible: !place.isMine && place.isInHand
    anchors.fill: parent
    radius: width * 0.08
    border { color: Theme.silver; width: Math.max(5, place.width * 0.035) }
    gradient: Gradient {
      GradientStop { position: 0; color: "#9c1f3c" }
      GradientStop { position: 1; color: "#4a0c1e" }
    }
    Caption { anchors.centerIn: parent; text: "ZKL"; fontSize: place.width * 0.44 }
  }
  CardFace {
    id: beaten
    visible: place.cardState === PackwarUserCardCellBase.Won
    enabled: false
    width: place.width * 0.84
    x: place.width * 0.17; y: -place.width * 0.02
    rotation: 8
  }
  CardFace {
    id: own
    readonly property bool isPair: beaten.visible
    visible: place.isFaceUp
    enabled: false
    width: place.width * (isPair ? 0.84 : 1)
    x: isPair ? -place.width * 0.01 : 0; y: isPair ? place.width * 0.12 : 0
    rotation: isPair ? -5 : 0
  }
  Rectangle {
    visible: place.isDimmed && place.isInHand
    anchors.fill: parent
    radius: width * 0.08
    color: "#9005070f"
  }
  Rectangle {
    visible: place.isWon && place.isMarked
    width: place.width * 0.4; height: width; radius: width / 2
    color: place.sideColor
    border { color: Theme.night; width: 5 }
    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -width * 0.22 }
    Icon { name: "check"; anchors { fill: parent; margins: parent.width * 0.2 } stroke: 3.6 }
  }
}
