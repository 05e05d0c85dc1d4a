import QtQuick

// The number of new items, on a red background. Hidden if there are none.
Rectangle {
  id: badge
  property int count: 0
  visible: count > 0
  implicitWidth: Math.max(height, number.implicitWidth + 24)
  implicitHeight: 52
  radius: height / 2
  color: Theme.red
  Caption { id: number; anchors.centerIn: parent; text: badge.count > 99 ? "99+" : badge.count; fontSize: 38 }
}
