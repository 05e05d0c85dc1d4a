import QtQuick
import Samples
import Ui

PickingList {
  table: table
  Backdrop { anchors.fill: parent }
  TableView {
    id: table
    anchors { fill: parent; margins: 23; topMargin: 200 }
    cell: "Prefabs/Album/SmallCardCell"
    fixedCol: 3
    cellWidth: 496
    cellHeight: 690
  }
}
