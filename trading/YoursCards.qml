import QtQuick
import Trading
import Ui

TMNewCards {
  id: view
  content: table
  Page {
    id: page
    title: view.count > 1 ? "YOUR NEW CARDS" : "YOUR NEW CARD"
    footer: Button { caption: "DONE"; anchors.horizontalCenter: parent.horizontalCenter; isDefault: true; onClicked: view.OnCancelAction() }
  }
  TableView {
    id: table
    readonly property real room: view.height - page.contentTop - 250
    y: page.contentTop + (room - height) / 2
    width: parent.width
    height: Math.min(room, Math.ceil(view.count / fixedCol) * cellHeight)
    cell: "Prefabs/Album/SmallCardCell"
    fixedCol: view.count < 2 ? 1 : view.count < 5 ? 2 : 3
    cellWidth: width / fixedCol
    cellHeight: Math.min(room, 1.4 * cellWidth)
    clip: true
  }
}
