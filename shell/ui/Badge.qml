import QtQuick

// How many new things wait behind something; none, and it is gone.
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
