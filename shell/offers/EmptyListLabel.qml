import QtQuick
import Ui

// The message in an empty list.
Label { visible: false; anchors.centerIn: parent; upperCase: true; alignment: Qt.AlignHCenter; color: Theme.dim; fontSize: 50 }
