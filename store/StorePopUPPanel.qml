import QtQuick
import Store
import Ui

StorePackPopUp {
  id: view
  packs: packs
  Scrim { onTapped: view.OnCloseButtonAction() }
  AlertFrame {
    anchors.centerIn: parent
    width: parent.width - 2 * Theme.gap
    title: "PACKS"
    isClosable: true
    onClosed: view.OnCloseButtonAction()
    StorePackScrollView {
      id: packs
      tableView: table
      wipText: none
      width: parent.width
      height: Math.min(view.height - 400, Math.max(700, table.content.height + 2 * table.anchors.margins))
      ShelfTable { id: table; cell: "Prefabs/Store/StorePackItem" }
      NothingHere { id: none; text: "Packs\nare not available" }
    }
  }
}
