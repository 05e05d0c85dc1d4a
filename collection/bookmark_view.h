#pragma once
#include "collection/collection_cell.h"
#include "collection/small_have_card_view.h"
#include "shell/ui/carousel.h"

// All cards that the user has, album by album.
class BookmarkView : public SmallHaveCardView {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(Carousel, albumTableView)  // none: what was caught on the map, from all albums

 protected:
  void OnFirstActive() override;
  void Fetch(const CardList::Page& page) override;
  void OnApplyFilter(const FilterBody& body) override;
  void ShowAlbums();
  virtual void GetAlbums(Callback<const std::vector<Album>*> callback);

 private:
  bool IsCardHunter() const { return !albumTableView; }
  void SetAlbum(const std::vector<Album>& all);
  void SetSelectedAlbumName(const QString& name);

  GridAdapter<Album, AlbumYearCell> albums;
};
