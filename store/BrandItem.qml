import QtQuick
import Store
import Ui

BrandItem {
  id: brand
  image: picture
  brandName: name
  Panel {
    anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
    visible: picture.sprite.isNull  // hidden if there is an image, because the image includes the name
    Caption { id: name; alignment: Qt.AlignCenter; bestFit: true; anchors { fill: parent; margins: 30 } }
  }
  RemoteImageBehaviour {
    id: picture
    objectName: name.text
    anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
  }
}
