import QtQuick
import Ui

Scrim {
  color: "#6005070f"
  Spinner { anchors.centerIn: parent }
}
