import QtQuick
import Ui

Rectangle {
  property alias name: shape.name
  property alias tone: shape.color
  height: width
  radius: width / 2
  color: "#d90b1020"
  Icon { id: shape; anchors.centerIn: parent; width: parent.width * 0.62; height: width }
}
