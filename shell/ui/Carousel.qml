import Ui

// A list that comes to rest with one entry in the middle: Carousel { cell: "Prefabs/Album/CollectionCell";
// cellWidth: 640 }
CarouselBase {
  id: row
  ListLoadingState { list: row }
}
