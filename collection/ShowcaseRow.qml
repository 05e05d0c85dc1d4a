import QtQuick
import Collection
import Ui

ShowcaseTableView {
  property alias emptyText: empty.text
  table: table
  noCards: empty
  Carousel {
    id: table
    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    height: Math.min(parent.height, 1160)
    cell: "Prefabs/Album/SmallCardCell"
    cellWidth: height / 1.4 + 10
    sideScale: 0.8
  }
  EmptyState { id: empty; visible: false }
}
