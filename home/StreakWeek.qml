import QtQuick
import Home
import Ui

StreakRow {
  id: row
  dailyStreaks: days
  implicitHeight: days.y + days.height
  Caption {
    text: row.streakLength ? "DAY " + row.streakLength + (row.streakLength > 1 ? " OF YOUR STREAK" : "") : ""
    fontSize: Theme.note
    color: Theme.dim
  }
  SevenDays { id: days; y: 62; width: parent.width }
}
