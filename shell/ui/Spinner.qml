import QtQuick
import Ui

// A loading indicator, animated only while it's visible.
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
