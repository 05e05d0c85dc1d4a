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
  readonly property bool isWarning: isMissed || isTimeOver
  width: label.implicitWidth + 90; height: 92; radius: 46
  color: isWarning ? "#e6a01830" : isGreen ? Theme.green : "#b00b1020"

  Caption {
    id: label
    anchors.centerIn: parent
    fontSize: 60
    color: !hint.isWarning && hint.isGreen ? Theme.night : Theme.ink
    text: {
      if (hint.isTimeOver) return "TIME'S UP";
      if (hint.isMissed) return "MISSED! WAIT FOR THE GREEN RING";
      if (hint.neededCover) return "THIS CARD NEEDS A " + hint.neededCover;
      if (hint.isCardOutOfView && hint.isDesktop) return "DRAG OR USE ARROW KEYS TO LOOK AROUND";
      if (hint.isCardOutOfView) return "FOLLOW THE ARROWS";
      return hint.isGreen ? "NOW!" : "CATCH IT WHEN THE RING TURNS GREEN";
    }
  }
}
