import QtQuick
import Cardhunter
import Engine

// What lies on the ground around the player, and the light that falls where he looks. A matrix lays it there, and
// its units are metres.
Item {
  property real heading  // degrees, clockwise from the north
  property real reach: 100  // how far off a place may be
  scale: reach / 1000     // of large pictures, which stay sharp
  Picture { sprite: MapArt.rings; x: -1100; y: -1100; width: 2200; height: 2200 }
  Picture { sprite: MapArt.gaze; x: -280; y: -500; width: 560; height: 500; fill: Picture.Stretch; rotation: parent.heading; transformOrigin: Item.Bottom }
}
