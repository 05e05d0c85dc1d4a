import QtQuick
import Engine
import Ui

// A pack as the store shows it: its picture, or a plain wrapper in two colours while there is none.
Item {
  id: pack
  property alias picture: art
  property string title: "ZKL"
  property color upper: "#1fa2c4"
  property color lower: "#0a3148"
  implicitWidth: 284
  implicitHeight: width * 1.4

  Rectangle {
    anchors.fill: parent
    visible: art.sprite.isNull
    radius: width * 0.05
    gradient: Gradient {
      GradientStop { position: 0; color: pack.upper }
      GradientStop { position: 1; color: pack.lower }
    }
    Stripes { anchors.fill: parent; radius: parent.radius; step: parent.width / 3; opacity: 0.08 }
    Rectangle { width: parent.width; height: parent.height * 0.085; radius: parent.radius; color: "#33ffffff" }
    Rectangle { width: parent.width; height: parent.height * 0.085; radius: parent.radius; color: "#33ffffff"; anchors.bottom: parent.bottom }
    Caption {
      anchors.centerIn: parent
      width: parent.width * 0.86
      height: parent.height * 0.4
      alignment: Qt.AlignCenter
      text: pack.title
      bestFit: true
      fontSize: parent.width * 0.4
    }
  }
  Picture { id: art; anchors.fill: parent; radius: width * 0.05 }
}
