#include "collection/card_grid.h"

#include "api/me.h"

constexpr int kNewestFirst = 2;

void CardGrid::SetSource(const CardSource& from) {
  source = from;
  emit changed();
}

void CardGrid::OnFirstActive() {
  filterBody.attributes.sortOrder = kNewestFirst;
  albums.Show(albumTableView, [](AlbumYearCell* cell, const Album& album, int) { cell->SetData(album); });
  connect(albumTableView, &Carousel::restedOn, this,
          [this](int index) { OnAlbumChosen(albums.items[index].album_name); });
  handler = CommonFilterAndSort::Create(this);
  handler->filterApply.Listen({this, [this](const FilterBody& body, bool) { OnApplyFilter(body); }});
  handler->SetType(source.filter, source.module);
  list->SetFetch([this](const CardList::Page& page) { Fetch(page); });
  list->Restart();
}

// Loads the albums before the first page, because the grid shows only the cards of the selected album.
void CardGrid::Fetch(const CardList::Page& page) {
  if (!HasAlbums() || !albums.items.empty()) return RequestCards(page);
  const auto show = [=, this](const std::vector<Album>* all) {
    if (!all) return page.Answer(false, {}, false);
    if (!all->empty()) ShowAlbums(*all);
    RequestCards(page);
  };
  source.albums({this, show});
}

void CardGrid::RequestCards(const CardList::Page& page) const {
  FilterBody body = filterBody;
  body.attributes.keyword = list->Keyword();
  body.attributes.level = Me().score.level;
  source.cards(body, page);
}

void CardGrid::ShowAlbums(const std::vector<Album>& all) {
  albums.Begin(all, false);
  filterBody.attributes.albumNames = QStringList(all[0].album_name);
  handler->SelectAlbum(all[0].album_name);
}

// Also clears the filters for collections, because each collection belongs to one album.
void CardGrid::OnAlbumChosen(const QString& name) {
  FilterBodyAttributes& filter = filterBody.attributes;
  if (filter.albumNames == QStringList(name)) return;
  filter.albumNames = QStringList(name);
  filter.collections.clear();
  filter.groups.clear();
  handler->SelectAlbum(name);
  list->Restart();
}

void CardGrid::OnApplyFilter(const FilterBody& body) {
  filterBody = body;
  list->Restart();
  const auto chosen =
      std::ranges::find(albums.items, body.attributes.albumNames.value(0), &Album::album_name);
  if (chosen != albums.items.end()) albumTableView->MoveTo(int(chosen - albums.items.begin()), true);
  emit filtered();
}

void CardGrid::ResetFilter() {
  if (!handler) return;
  handler->ResetToDefault();
  const QStringList album = filterBody.attributes.albumNames;
  filterBody = {};
  filterBody.attributes.sortOrder = kNewestFirst;
  filterBody.attributes.albumNames = album;
}
