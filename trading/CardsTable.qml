import QtQuick
import Collection
import Trading
import Ui

// One side of an offer: its slots, and below them the cards to choose from.
CardsTableView {
  id: side
  property string hint: "Search cards"
  property string task  // what to choose here; it is read while nothing is
  property alias slotWidth: places.slotWidth
  readonly property bool hasAlbums: albums.visible
  list: list
  albumTableView: albums
  slotRow: places

  SlotRow { id: places; side: side; opacity: prompt.visible ? 0 : 1; anchors.horizontalCenter: parent.horizontalCenter }
  Panel {
    id: prompt
    visible: side.task && !side.selected.count
    x: Theme.margin
    width: parent.width - 2 * x
    height: places.height
    color: Theme.night
    Caption { anchors { fill: parent; margins: 30 } alignment: Qt.AlignCenter; wrap: true; bestFit: true; text: side.task; color: Theme.soft }
  }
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
    Button { parent: list.emptyNote; visible: side.lacksFilter; anchors.horizontalCenter: parent.horizontalCenter; caption: "CHOOSE A COLLECTION"; onClicked: side.ShowFilter() }
  }
}
