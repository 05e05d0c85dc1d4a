import QtQuick
import Ui

// Shows a card's multiplier, such as "3x". Contests limit the sum of a team's multipliers. Set cardWidth to
// the width of the card that the tag is attached to.
Rectangle {
  id: tag
  property int value
  property real cardWidth: 300
  readonly property real unit: cardWidth / 150
  x: -5 * unit
  y: 95 * unit
  width: 44 * unit
  height: 33 * unit
  radius: 9 * unit
  color: Theme.glow
  border { color: Theme.night; width: 2.5 * unit }
  Caption { anchors.centerIn: parent; text: tag.value + "x"; fontSize: 28 * tag.unit; color: Theme.night }
}
