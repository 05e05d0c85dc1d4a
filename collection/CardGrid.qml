import QtQuick
import Collection
import Ui

// A grid of cards with an album selector and a search field:
//
//   CardGrid { hint: "Search your cards"; emptyText: "No cards yet." }
CardGridBase {
  id: grid
  // height reserved at the top for the parent's own items; the open filter panel can extend over them
  property real contentTop: 0
  property alias hint: list.hint
  property alias emptyText: list.emptyText
  property alias emptyNote: list.emptyNote
  albumTableView: albums
  list: list

  Carousel {
    id: albums
    visible: grid.hasAlbums
    y: grid.contentTop
    width: parent.width
    height: 110
    cell: "Prefabs/Album/AlbumYearCell"
    cellWidth: 500
    sound: "collection_year_swipe"
  }
  CardList {
    id: list
    anchors {
      fill: parent
      topMargin: grid.contentTop + (grid.hasAlbums ? albums.height + 24 : 0)
      bottomMargin: Theme.filterBarHeight
    }
  }
}
