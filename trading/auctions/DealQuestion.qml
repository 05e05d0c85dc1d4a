import QtQuick
import Engine
import Celebration
import Shell
import Ui

// Asks the user to confirm a bid or a purchase, and shows the card. Also confirms a completed purchase: then
// the alert has only one button, and golden rays appear behind the card.
AlertBody {
  id: alert
  readonly property bool isDone: leftButtonText === ""
  frame.border.color: isDone ? Theme.glow : "#a06ade"
  picture {
    width: 500; height: 700
    rotation: -3
    data: [
      Rays {
        visible: alert.isDone
        anchors.centerIn: parent
        width: 1300; height: width
        color: Theme.glow
        colors: ["white", Theme.gold]
        turns: true
      },
      Glow { anchors.centerIn: parent; width: 1100; height: 1000; color: "#ffe2b0"; opacity: 0.6 },
      // a second copy of the picture, because the glow covers the original
      Picture { anchors.fill: parent; sprite: alert.icon }
    ]
  }
}
