import QtQuick
import Collection
import Trading
import Ui

// One side of an offer: its slots, and below them the cards to choose from.
CardsTableView {
  id: side
  property string hint: "Search cards"
  property alias slotWidth: places.slotWidth
  readonly property bool hasAlbums: albums.visible
  property bool isNeeded: false
  list: list
  albumTableView: albums
  slotRow: places

  SlotRow { id: places; side: side; anchors.horizontalCenter: parent.horizontalCenter }
  Carousel {
    id: albums
    visible: !side.isNeeded
    y: places.height + 30
    width: parent.width
    height: 110
    cell: "Prefabs/Album/AlbumYearCell"
    cellWidth: 500
    sound: "collection_year_swipe"
  }
  CardList {
    id: list
    anchors { fill: parent; topMargin: places.height + 30 + (albums.visible ? albums.height + 24 : 0); bottomMargin: side.filterHeight }
    hint: side.hint
    emptyText: side.emptyText
  }
}
