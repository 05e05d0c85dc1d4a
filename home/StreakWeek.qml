pragma ComponentBehavior: Bound
import QtQuick
import Home
import Ui

StreakRow {
  id: week
  implicitHeight: 230
  dailyStreaksList: [one, two, three, four, five, six, seven]
  component Day: StreakRewardCell {
    id: day
    width: (week.width - 6 * 20) / 7
    height: week.height
    Rectangle { anchors.fill: parent; radius: 28; color: Theme.court; border { color: day.isReached ? Theme.green : Theme.line; width: 4 } }
    Caption { anchors.centerIn: parent; text: day.day }
  }
  Row {
    spacing: 20
    Day { id: one }
    Day { id: two }
    Day { id: three }
    Day { id: four }
    Day { id: five }
    Day { id: six }
    Day { id: seven }
  }
}
