#pragma once
#include "api/models/album.h"
#include "api/models/filter_body.h"
#include "collection/card_list.h"
#include "collection/common_filter_and_sort.h"
#include "shell/ui/album_year_cell.h"
#include "shell/ui/carousel.h"

// Where the cards of a grid come from.
struct CardSource {
  FilterType filter = FilterType::All;  // what its panel offers
  QString module = "Collections";       // names its owner in the analytics
  // Asks for a page of those that the filter, the search and the album leave.
  std::function<void(const FilterBody&, const CardList::Page&)> cards;
  // Asks for the albums to turn, one of which is shown at a time. Unset: there is nothing to turn.
  std::function<void(Callback<const std::vector<Album>*>)> albums;
};

// Cards to look through or to choose from, under the albums that they stand in, with a panel to filter and
// sort them. It is given its source, and begins by itself once it is seen:
//
//   grid->SetSource(OwnCards());
class CardGrid : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardGridBase)
  PART(Carousel, albumTableView)
  PART(CardList, list)
  Q_PROPERTY(int filterHeight READ FilterHeight CONSTANT)  // what the list leaves free for the closed panel
  Q_PROPERTY(bool hasAlbums READ HasAlbums NOTIFY changed)

 public:
  void SetSource(const CardSource& source);
  const FilterBodyAttributes& Filter() const { return filterBody.attributes; }
  CommonFilterAndSort* FilterPanel() const { return handler; }  // none: it wasn't seen yet
  Q_INVOKABLE void ShowFilter() { handler->ShowFilter(); }
  void ResetFilter();  // the album stays

 signals:
  void changed();
  void filtered();  // by the panel

 protected:
  void OnFirstActive() override;

 private:
  static int FilterHeight() { return CommonFilterAndSort::kHeaderHeight; }
  bool HasAlbums() const { return bool(source.albums); }
  void Fetch(const CardList::Page& page);
  void Ask(const CardList::Page& page) const;
  void ShowAlbums(const std::vector<Album>& all);
  void OnAlbumChosen(const QString& name);
  void OnApplyFilter(const FilterBody& body);

  CardSource source;
  FilterBody filterBody;
  CommonFilterAndSort* handler = nullptr;
  GridAdapter<Album, AlbumYearCell> albums;
};
