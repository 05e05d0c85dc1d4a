import QtQuick

Row {
  id: dots
  property int count: 0
  property int current: 0
  spacing: 26
  Repeater {
    model: dots.count
    Rectangle {
      required property int index
      readonly property bool isCurrent: index === (parent as PageDots)?.current
      width: isCurrent ? 62 : 24
      height: 24
      radius: 11
      color: isCurrent ? Theme.gold : Theme.line
      Behavior on width { NumberAnimation { duration: 150 } }
    }
  }
}
