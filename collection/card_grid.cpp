#include "collection/card_grid.h"

#include "api/me.h"

constexpr int kNewestFirst = 2;

void CardGrid::SetSource(const CardSource& newSource) {
  source = newSource;
  emit changed();
}

void CardGrid::OnFirstActive() {
  filterBody.attributes.sortOrder = kNewestFirst;
  albums.Show(albumTableView, [](AlbumYearCell* cell, const Album& album) { cell->SetData(album); });
  connect(albumTableView, &Carousel::restedOn, this,
          [this](int index) { OnAlbumSelected(albums.items[index].album_name); });
  filterPanel = CommonFilterAndSort::Create(this);
  filterPanel->filterApply.Listen({this, [this](const FilterBody& body) { OnApplyFilter(body); }});
  filterPanel->SetType(source.filter, source.module);
  list->SetFetch([this](const CardList::Page& page) { Fetch(page); });
  list->Restart();
}

// Loads the albums before the first page, because the grid shows only the cards of the selected album.
void CardGrid::Fetch(const CardList::Page& page) {
  if (!HasAlbums() || !albums.items.empty()) return RequestCards(page);
  const auto show = [=, this](const std::vector<Album>* newAlbums) {
    if (!newAlbums) return page.Answer(false, {}, false);
    if (!newAlbums->empty()) ShowAlbums(*newAlbums);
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

void CardGrid::ShowAlbums(const std::vector<Album>& newAlbums) {
  albums.Begin(newAlbums, false);
  filterBody.attributes.albumNames = QStringList(newAlbums[0].album_name);
  filterPanel->SelectAlbum(newAlbums[0].album_name);
}

// Shows another album. Clears the collection filters, because each collection belongs to only one album.
void CardGrid::OnAlbumSelected(const QString& name) {
  FilterBodyAttributes& filter = filterBody.attributes;
  if (filter.albumNames == QStringList(name)) return;
  filter.albumNames = QStringList(name);
  filter.collections.clear();
  filter.groups.clear();
  filterPanel->SelectAlbum(name);
  list->Restart();
}

void CardGrid::OnApplyFilter(const FilterBody& body) {
  filterBody = body;
  list->RestartAtTop();
  const auto selected =
      std::ranges::find(albums.items, body.attributes.albumNames.value(0), &Album::album_name);
  if (selected != albums.items.end()) albumTableView->MoveTo(int(selected - albums.items.begin()), true);
  emit filtered();
}

void CardGrid::ResetFilter() {
  if (!filterPanel) return;
  filterPanel->ResetToDefault();
  const QStringList album = filterBody.attributes.albumNames;
  filterBody = {};
  filterBody.attributes.sortOrder = kNewestFirst;
  filterBody.attributes.albumNames = album;
}
