import QtQuick
import Ui

// The message shown in place of an empty list of offers. Other lists use an EmptyState.
Label {
  anchors.centerIn: parent
  upperCase: true
  alignment: Qt.AlignHCenter
  color: Theme.dim
  fontSize: 50
}
