import QtQuick
import Cardhunter
import Engine

// The circles on the ground around the user, and a light cone in the user's direction. Its units are meters,
// and its parent's matrix lays it on the ground.
Item {
  property real heading  // in degrees, clockwise from north
  property real reach: 100  // distance in meters from which a card can be caught
  scale: reach / 1000  // the pictures are drawn large and scaled down, so that they stay sharp
  Picture { sprite: MapArt.rings; x: -1100; y: -1100; width: 2200; height: 2200 }
  Picture { sprite: MapArt.viewCone; x: -280; y: -500; width: 560; height: 500; fill: Picture.Stretch; rotation: parent.heading; transformOrigin: Item.Bottom }
}
