import QtQuick
import Ui

Label {
  visible: false
  anchors.centerIn: parent
  upperCase: true
  alignment: Qt.AlignHCenter
  color: Theme.dim
  fontSize: 50
}
