import QtQuick
import Collection
import Ui

ShowcaseTableView {
  property alias emptyText: empty.text
  table: table
  Carousel {
    id: table
    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    height: Math.min(parent.height, 1160)
    cell: "Prefabs/Album/SmallCardCell"
    cellWidth: height / 1.4 + 10
    sideScale: 0.8
    sound: ""
    // When the first cards have loaded, they slide in from the right.
    readonly property bool hasCards: middle >= 0
    onHasCardsChanged: if (hasCards) slide.restart()
    transform: Translate { id: position }
    NumberAnimation {
      id: slide
      target: position
      property: "x"
      from: table.cellWidth
      to: 0
      duration: 300
      easing.type: Easing.OutCubic
    }
  }
  EmptyState { id: empty; visible: table.isEmpty }
}
