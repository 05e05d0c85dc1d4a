pragma ComponentBehavior: Bound
import QtQuick
import Ui

// The letters "VS". The V has a blue shadow for the user, and the S a red one for the opponent.
Item {
  id: icon
  property real fontSize
  component Letters: Caption { anchors.centerIn: parent; fontSize: icon.fontSize; rotation: -6 }
  Letters {
    text: "<color=#2f9bff>V</color><color=#ff3f58>S</color>"
    anchors { horizontalCenterOffset: icon.fontSize * 0.022; verticalCenterOffset: icon.fontSize * 0.058 }
  }
  Letters { text: "VS"; anchors.verticalCenterOffset: icon.fontSize * 0.032 }
}
