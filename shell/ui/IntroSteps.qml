pragma ComponentBehavior: Bound
import QtQuick
import Ui

// The points of an introduction, each with an icon, a name and a text:
//   IntroSteps { width: parent.width; model: [{ icon: "plus", name: "CREATE", text: "Swap cards …" }, …] }
Column {
  id: steps
  property alias model: repeater.model
  spacing: 50
  Repeater {
    id: repeater
    Item {
      id: step
      required property var modelData
      width: steps.width
      height: words.height
      Icon {
        name: step.modelData.icon
        color: Theme.gold
        width: 100; height: 100
        anchors.verticalCenter: parent.verticalCenter
      }
      Column {
        id: words
        x: 150
        width: parent.width - x
        Caption { text: step.modelData.name; width: parent.width }
        Label { text: step.modelData.text; width: parent.width; wrap: true; color: Theme.soft }
      }
    }
  }
}
