import QtQuick
import Home

StreakDays {
  id: week
  readonly property real gap: width / 72
  readonly property real each: (width - 6 * gap) / 7
  implicitHeight: one.height
  cells: [one, two, three, four, five, six, seven]
  Row {
    spacing: week.gap
    StreakDay { id: one; width: week.each }
    StreakDay { id: two; width: week.each }
    StreakDay { id: three; width: week.each }
    StreakDay { id: four; width: week.each }
    StreakDay { id: five; width: week.each }
    StreakDay { id: six; width: week.each }
    StreakDay { id: seven; width: week.each }
  }
}
