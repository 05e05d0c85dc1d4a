import QtQuick
import Ui

// Disabled, it only turns, and lets fingers through.
Scrim {
  color: enabled ? "#6005070f" : "transparent"
  Spinner { anchors.centerIn: parent }
  NumberAnimation on opacity { from: 0; to: 1; duration: 250 }  // what is answered at once doesn't flicker
}
