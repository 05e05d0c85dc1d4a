import QtQuick
import Store
import Ui

StoreComboScrollView {
  id: view
  tableView: table
  wipText: none
  Scrim { onTapped: view.OnCloseButtonAction() }
  AlertFrame {
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.gap
    title: "COVERS"
    isClosable: true
    onClosed: view.OnCloseButtonAction()
    Item {
      width: parent.width
      height: Math.min(view.height - 400, Math.max(700, table.content.height + 2 * table.anchors.margins))
      ShelfTable { id: table; cell: "Prefabs/Store/StoreComboItem" }
      NothingHere { id: none; text: "Card Hunter Packs\nare not available" }
    }
  }
}
