import QtQuick
import Ui

// A loading spinner. When enabled, it also dims its parent and blocks taps.
Scrim {
  color: enabled ? "#6005070f" : "transparent"
  Spinner { anchors.centerIn: parent }
  NumberAnimation on opacity { from: 0; to: 1; duration: 250 }  // avoids flicker when loading is quick
}
