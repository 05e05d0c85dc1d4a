import QtQuick
import Engine
import Feast
import Shell
import Ui

// What he bids, or pays, and the card that it is for; without a question it is his.
AlertBody {
  id: alert
  readonly property bool isDone: leftButtonText === ""
  frame.border.color: isDone ? Theme.glow : "#a06ade"
  picture {
    width: 500; height: 700
    rotation: -3
    data: [
      Rays { visible: alert.isDone; anchors.centerIn: parent; width: 1300; height: width; color: Theme.glow; colors: ["white", Theme.gold]; turns: true },
      Glow { anchors.centerIn: parent; width: 1100; height: 1000; color: "#ffe2b0"; opacity: 0.6 },
      Picture { anchors.fill: parent; sprite: alert.icon }  // once more, above its light
    ]
  }
}
