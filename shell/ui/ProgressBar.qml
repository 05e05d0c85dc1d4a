import QtQuick
import Engine

ProgressBarBase {
  id: bar
  property color tone: Theme.green
  implicitWidth: 700
  implicitHeight: 74
  Rectangle {
    anchors.fill: parent
    radius: height / 2
    color: Theme.court
    border { color: Theme.line; width: 3 }
  }
  Rectangle {
    id: fill
    readonly property real inset: Math.min(8, bar.height / 8)
    x: inset
    y: inset
    height: bar.height - 2 * inset
    width: Math.max(height, (bar.width - 2 * inset) * bar.value)
    visible: bar.value > 0
    radius: height / 2
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: bar.tone }
      GradientStop { position: 1; color: Qt.lighter(bar.tone, 1.12) }
    }
  }
  Caption {
    id: label
    anchors.centerIn: parent
    width: Math.min(implicitWidth, bar.width - 60)
    text: bar.caption
    fontSize: bar.height * 0.62
    // Distance from the label's left edge to the end of the filled area. The text color depends on it, so
    // that the label stays readable.
    readonly property real covered: fill.visible ? fill.x + fill.width - x : 0
    color: covered > width ? Theme.night : Theme.ink
    style: covered > 0 && covered <= width ? Text.Outline : Text.Normal
    styleColor: Theme.night
  }
}
