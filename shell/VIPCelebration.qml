import QtQuick
import Feast
import Shell
import Ui

VIPPopUp {
  id: popUp
  anchors.fill: parent

  Scrim { color: "#f0120a04" }
  Rays { anchors.centerIn: star; width: 3000; height: width; turns: true; color: Theme.gold; colors: ["white", Theme.glow, Theme.gold, "#ffd08a"]; opacity: 0.8 }
  Confetti { anchors.fill: parent; from: Qt.point(star.x + star.width / 2, star.y + star.height / 2); colors: ["white", Theme.glow, Theme.gold, "#ffd08a"] }
  Item {
    id: star
    width: 1040; height: width
    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -250 }
    NumberAnimation on scale { from: 0; to: 1; duration: 700; easing.type: Easing.OutBack }
    Icon { name: "star-full"; color: "#b35a06"; width: parent.width; height: width; y: 30 }
    Icon { name: "star-full"; color: Theme.glow; anchors.fill: parent }
    Icon { name: "star-full"; color: Theme.gold; anchors { fill: parent; margins: 96 } }
    Caption { anchors { centerIn: parent; verticalCenterOffset: 40 } text: "VIP"; fontSize: 320; color: "#fff8dc" }
  }
  Stars { anchors { fill: star; margins: -60 } }
  Column {
    anchors { top: star.bottom; topMargin: 60; horizontalCenter: parent.horizontalCenter }
    spacing: Theme.gap
    Caption { anchors.horizontalCenter: parent.horizontalCenter; text: "WELCOME TO THE VIP LOUNGE"; fontSize: 136; color: "#ffd9a0" }
    Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Richer rewards, better deals, and a golden look"; color: Theme.soft; fontSize: 50 }
    Item { width: 1; height: Theme.gap }
    Button { anchors.horizontalCenter: parent.horizontalCenter; caption: "LET'S PLAY"; width: 640; onClicked: popUp.CloseButtonAction() }
  }
}
