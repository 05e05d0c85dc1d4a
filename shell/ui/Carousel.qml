import Ui

// A list that always comes to rest with one entry centered:
//   Carousel { cell: "Prefabs/Album/CollectionCell"; cellWidth: 640 }
CarouselBase {
  id: row
  ListLoadingState { list: row }
}
