import QtQuick
import Ui

// Tells the user what to do next to catch the card.
Rectangle {
  id: hint
  property bool isMissed: false
  property bool isTimeOver: false
  property string neededCover  // kind of cover that the card needs; empty if the hint shouldn't mention it
  property bool isCardOutOfView: false
  property bool isGreen: false
  property bool isDesktop: false
  readonly property string searchHint: isDesktop ? "DRAG OR USE ARROW KEYS TO LOOK AROUND" : "FOLLOW THE ARROWS"
  readonly property bool isWarning: isMissed || isTimeOver
  width: label.implicitWidth + 90; height: 92; radius: 46
  color: isWarning ? "#e6a01830" : isGreen ? Theme.green : "#b00b1020"

  Caption {
    id: label
    anchors.centerIn: parent
    fontSize: 60
    color: !hint.isWarning && hint.isGreen ? Theme.night : Theme.ink
    text: hint.isTimeOver ? "TIME'S UP" : hint.isMissed ? "MISSED! WAIT FOR THE GREEN RING" : hint.neededCover ? "THIS CARD NEEDS A " + hint.neededCover : hint.isCardOutOfView ? hint.searchHint : hint.isGreen ? "NOW!" : "CATCH IT WHEN THE RING TURNS GREEN"
  }
}
