import QtQuick
import Store
import Ui

BrandItem {
  image: picture
  brandName: name
  RemoteImageBehaviour { id: picture; anchors { fill: parent; bottomMargin: 70 } }
  Caption { id: name; anchors.bottom: parent.bottom; width: parent.width; alignment: Qt.AlignHCenter; fontSize: Theme.note }
}
