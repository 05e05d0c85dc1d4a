import QtQuick
import Store
import Ui

// Two horizontal lists for picking an album and a brand, above a list of the brand's offers.
StoreBrandScrollView {
  albumScroll: albums
  brandScroll: brands
  offerList: offerList
  noDataText: none
  wipText: nothing
  Carousel {
    id: albums
    width: parent.width
    height: 96
    cell: "Prefabs/Album/AlbumYearCell"
    cellWidth: 440
    sound: "collection_year_swipe"
  }
  Carousel {
    id: brands
    anchors { top: albums.bottom; topMargin: 16 }
    width: parent.width
    height: 250
    cell: "Prefabs/Store/BrandItem"
    cellWidth: 560
    sideScale: 0.85
    sideOpacity: 0.7
  }
  StoreOfferList {
    id: offerList
    visible: false
    anchors { top: brands.bottom; topMargin: 10; bottom: parent.bottom }
    width: parent.width
    tableView: table
    OfferTable { id: table; cell: "Prefabs/Store/StoreItem" }
    EmptyListLabel { id: nothing; visible: table.isEmpty }
  }
  EmptyListLabel { id: none; visible: brands.isEmpty }
}
