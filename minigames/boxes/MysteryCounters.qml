pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Celebration
import Ui

// The rewards that the user has won so far in this game. Counters at 0 are dimmed.
Rectangle {
  id: counters
  property list<int> totals  // in this order: coins, packs, covers, VIP hours
  radius: Theme.radius
  color: "#e0140f2e"
  border { color: "#5a479c"; width: 3 }
  implicitWidth: 1444
  implicitHeight: 160
  Repeater {
    model: ["Coin", "Pack", "Covers", "VIP"]
    Item {
      id: one
      required property int index
      required property string modelData
      readonly property int total: counters.totals[index] ?? 0
      x: index * counters.width / 4
      width: counters.width / 4
      height: counters.height
      opacity: total ? 1 : 0.4
      onTotalChanged: if (total) pop.restart()
      Row {
        id: row
        anchors.centerIn: parent
        spacing: 22
        Picture {
          source: "Images/RewardIcons/" + one.modelData + "_Reward"
          width: 100; height: width
          radius: width / 2
          anchors.verticalCenter: parent.verticalCenter
        }
        CountingNumber { value: one.total; fontSize: 88; anchors.verticalCenter: parent.verticalCenter }
      }
      SequentialAnimation {
        id: pop
        NumberAnimation {
          target: row
          property: "scale"
          to: 1.35
          duration: 120
          easing.type: Easing.OutQuad
        }
        NumberAnimation { target: row; property: "scale"; to: 1; duration: 400; easing.type: Easing.OutBack }
      }
    }
  }
}
