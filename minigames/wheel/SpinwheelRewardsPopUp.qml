import QtQuick
import Engine
import Celebration
import Ui
import Wheel

SpinwheelRewardsPopUp {
  id: view
  Scrim { color: "#d805070f" }
  Rays {
    width: 2200; height: width
    anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: prize.verticalCenter }
    color: Theme.glow
    colors: [Theme.glow, "#ff4fa8"]
    turns: true
  }
  Picture {
    id: prize
    sprite: view.rewardImage
    width: 520; height: 520
    anchors {
      horizontalCenter: parent.horizontalCenter
      verticalCenter: parent.verticalCenter
      verticalCenterOffset: -260
    }
    NumberAnimation on scale { from: 0.2; to: 1; duration: 500; easing.type: Easing.OutBack }
  }
  Stars { anchors.centerIn: prize; width: 1200; height: 1000 }
  Caption {
    id: prizeText
    anchors { horizontalCenter: parent.horizontalCenter; top: prize.bottom; topMargin: 90 }
    text: view.rewardValueText
    fontSize: 170
    color: Theme.glow
  }
  Button {
    width: 700
    isDefault: true
    caption: "OK"
    anchors { horizontalCenter: parent.horizontalCenter; top: prizeText.bottom; topMargin: 110 }
    onClicked: view.ButtonAction()
  }
}
