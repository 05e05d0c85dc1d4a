import QtQuick
import Home

StreakDays {
  id: week
  readonly property real gap: width / 72
  readonly property real dayWidth: (width - 6 * gap) / 7
  implicitHeight: one.height
  cells: [one, two, three, four, five, six, seven]
  Row {
    spacing: week.gap
    StreakDay { id: one; width: week.dayWidth }
    StreakDay { id: two; width: week.dayWidth }
    StreakDay { id: three; width: week.dayWidth }
    StreakDay { id: four; width: week.dayWidth }
    StreakDay { id: five; width: week.dayWidth }
    StreakDay { id: six; width: week.dayWidth }
    StreakDay { id: seven; width: week.dayWidth }
  }
}
