import QtQuick
import Navigation

NotBuiltView {
  id: view
  Text {
    anchors.centerIn: parent
    text: view.feature + " OPENS SOON"
    font { family: "Bebas Neue"; bold: true; pixelSize: 110 }
    color: "white"
  }
}
