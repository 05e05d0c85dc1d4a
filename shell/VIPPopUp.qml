import QtQuick
import Shell
import Ui

VIPPopUp {
  id: popUp
  anchors.fill: parent

  Scrim {}
  Repeater {  // rays of light that turn behind the star
    model: 12
    Rectangle {
      required property int index
      width: 60; height: 1500
      x: (popUp.width - width) / 2; y: star.y + star.height / 2 - height
      transformOrigin: Item.Bottom
      rotation: index * 30 + sweep.angle
      opacity: 0.22
      gradient: Gradient {
        GradientStop { position: 0; color: "transparent" }
        GradientStop { position: 1; color: Theme.gold }
      }
    }
  }
  QtObject {
    id: sweep
    property real angle
    NumberAnimation on angle { from: 0; to: 30; duration: 5000; loops: 6 }
  }
  Icon {
    id: star
    name: "star-full"
    color: Theme.gold
    width: 520; height: 520
    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -380 }
    NumberAnimation on scale { from: 0; to: 1; duration: 700; easing.type: Easing.OutBack }
  }
  Caption { anchors.centerIn: star; text: "VIP"; fontSize: 150; color: Theme.night; scale: star.scale }
  Column {
    anchors { top: star.bottom; topMargin: 90; horizontalCenter: parent.horizontalCenter }
    spacing: Theme.gap
    Caption { anchors.horizontalCenter: parent.horizontalCenter; text: "WELCOME TO THE VIP LOUNGE"; fontSize: Theme.title }
    Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Richer rewards, better deals, and a golden look"; color: Theme.soft; fontSize: 50 }
    Item { width: 1; height: Theme.gap }
    Button { anchors.horizontalCenter: parent.horizontalCenter; caption: "LET'S PLAY"; width: 640; onClicked: popUp.CloseButtonAction() }
  }
}
