import QtQuick
import Ui

// Turns while something is awaited, and only while it is seen.
Icon {
  id: spinner
  name: "arc"
  color: Theme.gold
  implicitWidth: 150
  implicitHeight: 150
  RotationAnimation on rotation {
    running: spinner.visible
    from: 0
    to: 360
    duration: 900
    loops: Animation.Infinite
  }
}
