import QtQuick
import Engine
import Ui

// A screen over the settings or the profile, between the bars: its title, and what scrolls below it.
Item {
  id: page
  property alias title: title.text
  property real bottomMargin: 0
  default property alias content: column.data
  anchors.fill: parent

  Backdrop { anchors.fill: parent }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }
  Caption { id: title; x: Theme.margin; y: 44; fontSize: Theme.title; width: parent.width - 2 * x }
  ScrollView {
    anchors { fill: parent; topMargin: 200; bottomMargin: page.bottomMargin }
    Column {
      id: column
      x: Theme.margin
      width: page.width - 2 * x
      spacing: Theme.gap
      bottomPadding: 80
    }
  }
}
