import QtQuick
import Ui

// What there is to do now, in a few words.
Rectangle {
  id: hint
  property bool isMissed: false
  property bool isOver: false
  property string need           // the cover that the card takes, when that has to be said
  property bool isHidden: false  // the card is out of sight
  property bool isGreen: false
  property bool isAtDesk: false
  readonly property string howToTurn: isAtDesk ? "LOOK AROUND: DRAG, OR USE THE ARROW KEYS" : "TURN TO WHERE THE ARROWS POINT"
  readonly property bool isBad: isMissed || isOver
  width: words.implicitWidth + 90; height: 92; radius: 46
  color: isBad ? "#e6a01830" : isGreen ? Theme.green : "#b00b1020"

  Caption {
    id: words
    anchors.centerIn: parent
    fontSize: 60
    color: !hint.isBad && hint.isGreen ? Theme.night : Theme.ink
    text: hint.isOver ? "TIME'S UP" : hint.isMissed ? "MISSED! WAIT FOR THE GREEN RING" : hint.need ? "THIS CARD TAKES A " + hint.need : hint.isHidden ? hint.howToTurn : hint.isGreen ? "NOW!" : "CATCH IT WHEN THE RING IS GREEN"
  }
}
