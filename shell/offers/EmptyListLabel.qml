import QtQuick
import Ui

Label {
  anchors.centerIn: parent
  upperCase: true
  alignment: Qt.AlignHCenter
  color: Theme.dim
  fontSize: 50
}
