import QtQuick
import Cardhunter
import Celebration
import Ui

DailyBonusData {
  id: view
  Scrim { color: "#d805070f" }
  Item {
    width: 1536; height: 1694
    anchors.centerIn: parent
    Rays {
      width: 2200; height: width
      anchors.centerIn: covers
      color: Theme.mint
      colors: [Theme.mint, Theme.gold]
      turns: true
    }
    Item {
      id: covers
      y: 240
      width: 900; height: 640
      anchors.horizontalCenter: parent.horizontalCenter
      NumberAnimation on scale { from: 0.2; to: 1; duration: 500; easing.type: Easing.OutBack }
      Cover {
        visible: view.hardCovers > 0
        isHard: true
        width: 400
        x: view.sleeves > 0 ? 440 : 250; y: 40
        rotation: view.sleeves > 0 ? 9 : 0
      }
      Cover {
        visible: view.sleeves > 0
        light: 1
        width: 400
        x: view.hardCovers > 0 ? 80 : 250; y: 40
        rotation: view.hardCovers > 0 ? -9 : 0
      }
    }
    Stars { anchors.centerIn: covers; width: 1200; height: 1000 }
    Caption {
      id: words
      text: view.descriptionText || "YOUR COVERS ARE HERE"
      anchors { horizontalCenter: parent.horizontalCenter; top: covers.bottom; topMargin: 80 }
      width: 1440; height: 320
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 140
      color: Theme.mint
    }
    Button {
      width: 700
      isDefault: true
      caption: "OK"
      anchors { horizontalCenter: parent.horizontalCenter; top: words.bottom; topMargin: 80 }
      onClicked: view.PopUpButtonAction()
    }
  }
}
