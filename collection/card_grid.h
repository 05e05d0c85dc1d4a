#pragma once
#include "api/models/album.h"
#include "api/models/filter_body.h"
#include "collection/card_list.h"
#include "collection/common_filter_and_sort.h"
#include "shell/ui/album_year_cell.h"
#include "shell/ui/carousel.h"

// Defines which cards a CardGrid shows.
struct CardSource {
  FilterType filter = FilterType::All;  // determines the sections of the filter panel
  QString module = "Collections";       // name of the screen in analytics events
  // Requests one page of the cards that match the filter, the search text and the selected album.
  std::function<void(const FilterBody&, const CardList::Page&)> cards;
  // Requests the albums. The grid then shows one album at a time, and the user can switch between them. If
  // unset, the grid has no album selector.
  std::function<void(Callback<const std::vector<Album>*>)> albums;
};

// A grid of cards that the user can search, filter and sort, with an album selector at the top. It starts
// loading when it first becomes visible, so call SetSource() before that:
//
//   grid->SetSource(OwnCards());
class CardGrid : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardGridBase)
  PART(Carousel, albumTableView)
  PART(CardList, list)
  Q_PROPERTY(bool hasAlbums READ HasAlbums NOTIFY changed)

 public:
  void SetSource(const CardSource& source);
  const FilterBodyAttributes& Filter() const { return filterBody.attributes; }
  // nullptr until the grid first becomes visible
  CommonFilterAndSort* FilterPanel() const { return filterPanel; }
  Q_INVOKABLE void ShowFilter() { filterPanel->ShowFilter(); }
  void ResetFilter();  // resets everything except the selected album

 signals:
  void filtered();  // emitted when the user applies or resets the filters

 protected:
  void OnFirstActive() override;

 private:
  bool HasAlbums() const { return bool(source.albums); }
  void Fetch(const CardList::Page& page);
  void RequestCards(const CardList::Page& page) const;
  void ShowAlbums(const std::vector<Album>& all);
  void OnAlbumSelected(const QString& name);
  void OnApplyFilter(const FilterBody& body);

  CardSource source;
  FilterBody filterBody;
  CommonFilterAndSort* filterPanel = nullptr;
  GridAdapter<Album, AlbumYearCell> albums;
};
