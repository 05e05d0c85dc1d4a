import QtQuick
import Collection
import Ui

InventoryNewCards {
  id: view
  tableView: table
  Scrim {}
  AlertFrame {
    anchors.centerIn: parent
    title: "NEW CARDS"
    TableView {
      id: table
      width: parent.width
      height: 1200
      clip: true
      cell: "Prefabs/Album/SmallCardCell"
      cellWidth: Math.floor(width / 3)
      cellHeight: 580
      fixedCol: 3
    }
    buttons: Button { isDefault: true; caption: "GREAT"; onClicked: view.OnCancelAction() }
  }
}
