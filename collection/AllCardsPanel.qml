import QtQuick
import Collection
import Ui

BookmarkView {
  id: view
  list: list
  albumTableView: albums

  Carousel {
    id: albums
    width: parent.width
    height: 110
    cell: "Prefabs/Album/AlbumYearCell"
    cellWidth: 500
    sound: "collection_year_swipe"
  }
  CardList {
    id: list
    anchors { fill: parent; topMargin: albums.height + 24; bottomMargin: view.filterHeight }
    hint: "Search your cards"
    emptyText: "You have no such cards yet."
  }
}
