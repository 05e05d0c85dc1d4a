import QtQuick
import Cardhunter
import Engine

// The circles on the ground around the user, and a cone of light in the direction they are facing. Units are
// meters. The parent's matrix projects the item onto the ground.
Item {
  property real heading  // in degrees, clockwise from north
  property real reach: 100  // distance in meters within which cards can be caught
  scale: reach / 1000  // the pictures are drawn large and scaled down, so that they stay sharp
  Picture { sprite: MapArt.rings; x: -1100; y: -1100; width: 2200; height: 2200 }
  Picture { sprite: MapArt.viewCone; x: -280; y: -500; width: 560; height: 500; fill: Picture.Stretch; rotation: parent.heading; transformOrigin: Item.Bottom }
}
