import Ui

// A row that comes to rest on an entry: Carousel { cell: "Prefabs/Album/CollectionCell"; cellWidth: 640 }
CarouselBase {
  id: row
  PendingNote { list: row }
}
