import QtQuick

Rectangle {
  implicitWidth: 68
  implicitHeight: width
  radius: width / 2
  color: Theme.glow
  border { color: Theme.gold; width: width / 8 }
  Caption { anchors.centerIn: parent; text: "Z"; fontSize: parent.width * 0.5; color: "#a85a06" }
}
