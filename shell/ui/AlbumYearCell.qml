import QtQuick
import Ui

AlbumYearCell {
  albumNameText: name
  Caption { id: name; anchors.fill: parent; alignment: Qt.AlignCenter; fontSize: 96; bestFit: true }
}
