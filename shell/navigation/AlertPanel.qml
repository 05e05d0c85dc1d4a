import QtQuick
import Navigation

AlertView {
  id: alert
  Rectangle { anchors.fill: parent; color: "#b005070f"; MouseArea { anchors.fill: parent } }
  Rectangle {
    anchors.centerIn: parent
    width: 1300; height: 700; radius: 44; color: "#16213f"
    Text {
      anchors { fill: parent; margins: 60 }
      text: alert.titleText + "\n\n" + alert.descriptionText
      font { family: "Bebas Neue"; pixelSize: 68 }
      color: "white"
      wrapMode: Text.Wrap
    }
    Row {
      anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter; bottomMargin: 60 }
      spacing: 100
      Text { text: alert.leftButtonText; color: "white"; font.pixelSize: 68; TapHandler { onTapped: alert.LeftButtonAction() } }
      Text { text: alert.rightButtonText; color: "#f99d30"; font.pixelSize: 68; TapHandler { onTapped: alert.RightButtonAction() } }
    }
  }
}
