import QtQuick
import Store
import Ui

StoreBrandScrollView {
  albumScroll: albums
  brandScroll: brands
  packsList: place
  Carousel { id: albums; visible: false; width: parent.width; height: 110; cell: "Prefabs/Album/AlbumYearCell"; cellWidth: 700 }
  Carousel { id: brands; width: parent.width; height: 420; cell: "Prefabs/Store/BrandItem"; cellWidth: 560 }
  Item { id: place; anchors { fill: parent; topMargin: 430 } }
}
