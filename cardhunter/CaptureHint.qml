import QtQuick
import Ui

// A short hint about what to do next.
Rectangle {
  id: hint
  property bool isMissed: false
  property bool isOver: false
  property string neededCover  // name of the cover that the card needs; empty if the hint shouldn't mention it
  property bool isHidden: false  // the card is out of view
  property bool isGreen: false
  property bool isAtDesk: false
  readonly property string howToTurn: isAtDesk ? "DRAG OR USE ARROW KEYS TO LOOK AROUND" : "FOLLOW THE ARROWS"
  readonly property bool isBad: isMissed || isOver
  width: words.implicitWidth + 90; height: 92; radius: 46
  color: isBad ? "#e6a01830" : isGreen ? Theme.green : "#b00b1020"

  Caption {
    id: words
    anchors.centerIn: parent
    fontSize: 60
    color: !hint.isBad && hint.isGreen ? Theme.night : Theme.ink
    text: hint.isOver ? "TIME'S UP" : hint.isMissed ? "MISSED! WAIT FOR THE GREEN RING" : hint.neededCover ? "THIS CARD NEEDS A " + hint.neededCover : hint.isHidden ? hint.howToTurn : hint.isGreen ? "NOW!" : "CATCH IT WHEN THE RING TURNS GREEN"
  }
}
