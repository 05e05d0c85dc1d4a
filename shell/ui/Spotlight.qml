import QtQuick
import Ui

// A PointingHand that also dims the rest of the screen and blocks touches there.
PointingHand {
  id: spot
  component Dark: Item { z: -1; Scrim {} }
  Dark { width: parent.width; height: spot.target.top }
  Dark { y: spot.target.top; width: spot.target.left; height: spot.target.height }
  Dark { x: spot.target.right; y: spot.target.top; width: parent.width - x; height: spot.target.height }
  Dark { y: spot.target.bottom; width: parent.width; height: parent.height - y }
}
