import QtQuick
import Cardhunter
import Engine

// The circles on the ground around the user, and a cone of light in the direction they are facing. Units are
// meters. The parent's matrix projects the item onto the ground.
Item {
  property real heading  // in degrees, clockwise from north
  property real reach: 100  // distance in meters within which cards can be caught
  scale: reach / 1000  // the picture is drawn large and scaled down, so that it stays sharp
  Picture { sprite: MapArt.rings; x: -1100; y: -1100; width: 2200; height: 2200; rotation: parent.heading }
}
