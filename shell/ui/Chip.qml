import QtQuick

// A short status label, such as LIVE, LOCKED or VIP. Without a color it's only an outline.
Rectangle {
  id: chip
  property alias text: label.text
  property color tone: "transparent"
  readonly property bool isOutline: tone.a === 0
  // Dark text is easier to read on light colors, except red, blue and purple.
  readonly property bool hasDarkText: tone.hslLightness > 0.55 && tone.hslHue < 0.6 && tone.hslHue > 0.05
  implicitWidth: label.implicitWidth + 60
  implicitHeight: 74
  radius: height / 2
  color: tone
  border { color: isOutline ? Theme.dim : tone; width: 3 }
  Caption {
    id: label
    anchors.centerIn: parent
    width: Math.min(implicitWidth, chip.width - 40)
    upperCase: true
    fontSize: chip.height * 0.65
    color: chip.isOutline ? Theme.dim : chip.hasDarkText ? Theme.night : Theme.ink
  }
}
