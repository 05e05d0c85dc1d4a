pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Ui

// The stats of the user's card. The user picks two of them.
Column {
  id: picker
  property var values: []
  property var isSelected: []
  signal picked(index: int)
  spacing: 20
  clip: true
  onVisibleChanged: if (visible) slide.restart()
  Translate { id: offset }
  NumberAnimation {
    id: slide
    target: offset
    property: "x"
    from: -686
    to: 0
    duration: 500
    easing.type: Easing.OutCubic
  }
  Repeater {
    model: ["SPEED", "SKILL", "POWER", "HANDS", "STRENGTH"]
    Tappable {
      id: cell
      required property string modelData
      required property int index
      readonly property bool isOn: picker.isSelected[index]
      width: 686; height: 130
      transform: [offset]
      sound: ""
      scale: isPressed ? 0.96 : 1
      Behavior on scale { NumberAnimation { duration: 80 } }
      onClicked: picker.picked(index)
      Rectangle {
        anchors.fill: parent
        radius: 28
        color: cell.isOn ? "#2f9bff" : "#14244c"
        border { color: cell.isOn ? "white" : Theme.gold; width: cell.isOn ? 7 : 4 }
      }
      Caption {
        x: 36
        text: cell.modelData
        fontSize: 76
        anchors.verticalCenter: parent.verticalCenter
        color: cell.isOn ? "white" : Theme.soft
      }
      Caption {
        anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
        text: picker.values[cell.index]
        fontSize: 96
        color: cell.isOn ? "white" : Theme.soft
      }
    }
  }
}
