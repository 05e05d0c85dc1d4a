import QtQuick
import Shell
import Ui

VIPPopUp {
  id: popUp
  anchors.fill: parent

  Scrim { color: "#eb05070f" }
  Item {  // rays of light that turn behind the star
    anchors.centerIn: star
    NumberAnimation on rotation { from: 0; to: 180; duration: 30000 }
    Repeater {
      model: 12
      Rectangle {
        required property int index
        width: 60; height: 1500
        x: -width / 2; y: -height
        transformOrigin: Item.Bottom
        rotation: index * 30
        opacity: 0.22
        gradient: Gradient {
          GradientStop { position: 0; color: "transparent" }
          GradientStop { position: 1; color: Theme.gold }
        }
      }
    }
  }
  Icon {
    id: star
    name: "star-full"
    color: Theme.gold
    width: 520; height: 520
    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -380 }
    NumberAnimation on scale { from: 0; to: 1; duration: 700; easing.type: Easing.OutBack }
  }
  Caption { anchors.centerIn: star; text: "VIP"; fontSize: 130; color: Theme.night; scale: star.scale }
  Column {
    anchors { top: star.bottom; topMargin: 90; horizontalCenter: parent.horizontalCenter }
    spacing: Theme.gap
    Caption { anchors.horizontalCenter: parent.horizontalCenter; text: "WELCOME TO THE VIP LOUNGE"; fontSize: Theme.title }
    Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Richer rewards, better deals, and a golden look"; color: Theme.soft; fontSize: 50 }
    Item { width: 1; height: Theme.gap }
    Button { anchors.horizontalCenter: parent.horizontalCenter; caption: "LET'S PLAY"; width: 640; onClicked: popUp.CloseButtonAction() }
  }
}
