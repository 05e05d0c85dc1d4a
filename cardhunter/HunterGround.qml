import QtQuick
import Feast
import Ui

// What lies on the ground around the player: how far he reaches, and the light that falls where he looks. It is
// laid there by a matrix, so its units are metres.
Item {
  property real heading  // degrees, clockwise from the north
  Rectangle { x: -100; y: -100; width: 200; height: 200; radius: 100; antialiasing: true; color: Qt.alpha(Theme.mint, 0.15); border { color: Qt.alpha(Theme.mint, 0.8); width: 2 } }
  Rectangle { x: -64; y: -64; width: 128; height: 128; radius: 64; antialiasing: true; color: "transparent"; border { color: Qt.alpha(Theme.mint, 0.3); width: 1.4 } }
  Item { rotation: parent.heading; Floodlight { x: -60; width: 120; height: 90; rotation: 180; color: "#b8ffe2"; strength: 2 } }
}
