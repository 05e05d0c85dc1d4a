import QtQuick
import Cardhunter
import Engine

// What lies on the ground around the player, and the light that falls where he looks. A matrix lays it there, and
// its units are metres; it is no wider than the nearest camera is away.
Item {
  property real heading  // degrees, clockwise from the north
  scale: 0.05            // of large pictures, which stay sharp
  Picture { sprite: MapArt.rings; x: -1100; y: -1100; width: 2200; height: 2200 }
  Picture { sprite: MapArt.gaze; x: -560; y: -1000; width: 1120; height: 1000; fill: Picture.Stretch; rotation: parent.heading; transformOrigin: Item.Bottom }
}
