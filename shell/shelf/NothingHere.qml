import QtQuick
import Ui

// Stands where a shelf is empty.
Label { visible: false; anchors.centerIn: parent; upperCase: true; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: 50 }
