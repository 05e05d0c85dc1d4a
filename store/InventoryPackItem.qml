import QtQuick
import Store
import Ui

InventoryPackItem {
  id: cell
  packIcon: face.picture
  Panel {
    anchors { fill: parent; margins: Theme.gap / 2 }
    PackFace { id: face; title: "ZKL"; width: 300; y: 40; anchors.horizontalCenter: parent.horizontalCenter }
    Column {
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 40 }
      spacing: 10
      Caption { text: cell.packName; width: parent.width }
      Label { text: cell.description; width: parent.width; color: Theme.dim; fontSize: Theme.small }
      Item { width: 1; height: 10 }
      Button { width: parent.width; caption: cell.action; onClicked: cell.TapAction() }
    }
  }
}
