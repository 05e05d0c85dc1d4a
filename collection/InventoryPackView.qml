import QtQuick
import Collection
import Ui

InventoryPackView {
  id: view
  tableView: table
  covers: covers
  TableView {
    id: table
    anchors {
      left: parent.left
      right: parent.right
      top: parent.top
      bottom: footer.top
      margins: Theme.margin - Theme.gap / 2
      bottomMargin: Theme.gap / 2
    }
    clip: true
    cell: "Prefabs/Album/InventoryPackItem"
    cellWidth: Math.floor(width / 2)
    cellHeight: 840
    fixedCol: 2
  }
  EmptyState {
    visible: table.isEmpty
    anchors.verticalCenterOffset: -footer.height / 2
    text: "No packs to open.\nGrab some in the store!"
    cards.pack.visible: true
  }
  Item {
    id: footer
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    height: 150
    InventoryCoverItem {
      id: covers
      anchors { left: parent.left; right: buy.left; rightMargin: Theme.gap }
      height: parent.height
      Panel { anchors.fill: parent }
      Label {
        visible: covers.isLoaded && !covers.insertCoverCount && !covers.baseCoverCount
        text: "No covers for the card hunt"
        color: Theme.dim
        x: 40
        width: 520
        wrap: true
        anchors.verticalCenter: parent.verticalCenter
      }
      Column {
        x: 40
        anchors.verticalCenter: parent.verticalCenter
        Caption { visible: text !== ""; text: covers.insertCoverCount; fontSize: Theme.note }
        Caption { visible: text !== ""; text: covers.baseCoverCount; fontSize: Theme.note }
      }
      Button {
        caption: "USE"
        kind: Button.Secondary
        width: 260; height: 102
        anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
        onClicked: covers.UseButtonAction()
      }
    }
    Button {
      id: buy
      caption: "BUY PACKS"
      sound: "generic_tab_2"
      kind: Button.Secondary
      height: parent.height
      anchors.right: parent.right
      onClicked: view.OnBuyNowAction()
    }
  }
}
