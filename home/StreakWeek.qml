import QtQuick
import Home
import Ui

StreakRow {
  id: row
  dailyStreaks: days
  implicitHeight: days.y + days.height
  Caption { text: row.reached ? "DAY " + row.reached + (row.reached > 1 ? " OF YOUR STREAK" : "") : ""; fontSize: Theme.note; color: Theme.dim }
  SevenDays { id: days; y: 62; width: parent.width }
}
