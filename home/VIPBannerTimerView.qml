import QtQuick
import Home
import Ui

VIPBannerTimerView {
  id: item
  Rectangle {
    anchors.fill: parent
    radius: Theme.radius
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: "#7a3e05" }
      GradientStop { position: 1; color: Theme.gold }
    }
  }
  Column {
    x: 80
    anchors.verticalCenter: parent.verticalCenter
    Caption { text: "VIP TIME LEFT"; color: Theme.glow }
    Caption { text: item.timerText; fontSize: 220 }
    Label { text: "Bigger rewards, better deals and a gold theme"; color: Theme.soft }
  }
  Icon {
    name: "star-full"
    color: Theme.glow
    width: 380; height: 380
    anchors { right: parent.right; rightMargin: 60; verticalCenter: parent.verticalCenter }
  }
}
