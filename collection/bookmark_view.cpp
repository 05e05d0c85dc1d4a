#include "collection/bookmark_view.h"

#include "shell/game_manager.h"

void BookmarkView::OnFirstActive() {
  if (IsCardHunter()) {
    Begin(FilterType::CardHunter, "CardHunter");
  } else {
    ShowAlbums();
    Begin(FilterType::All);
  }
  list->Restart();
}

void BookmarkView::ShowAlbums() {
  albums.Show(albumTableView, [](AlbumYearCell* cell, const Album& album, int) { cell->SetData(album); });
  connect(albumTableView, &Carousel::restedOn, this,
          [this](int index) { SetSelectedAlbumName(albums.items[index].album_name); });
}

void BookmarkView::GetAlbums(Callback<const std::vector<Album>*> callback) {
  const std::vector<Album>& known = GameManager::GetInstance()->albums;
  known.empty() ? GameManager::GetInstance()->GetAlbum(callback) : callback(&known);
}

// The first page waits for the albums.
void BookmarkView::Fetch(const CardList::Page& page) {
  if (IsCardHunter()) {
    filterBody.attributes.src_typ = "card_hunter";
    filterBody.attributes.albumNames.clear();
    return SmallHaveCardView::Fetch(page);
  }
  if (!albums.items.empty()) return SmallHaveCardView::Fetch(page);
  const auto show = [=, this](const std::vector<Album>* all) {
    if (!all) return page.Answer(false, {}, false);
    if (!all->empty()) SetAlbum(*all);
    SmallHaveCardView::Fetch(page);
  };
  GetAlbums({this, show});
}

void BookmarkView::SetAlbum(const std::vector<Album>& all) {
  albums.Begin(all, false);
  filterBody.attributes.albumNames = QStringList(all[0].album_name);
  handler->SelectAlbum(all[0].album_name);
}

// Of another album, no collection is chosen yet.
void BookmarkView::SetSelectedAlbumName(const QString& name) {
  FilterBodyAttributes& filter = filterBody.attributes;
  if (filter.albumNames == QStringList(name)) return;
  filter.albumNames = QStringList(name);
  filter.collections.clear();
  filter.groups.clear();
  handler->SelectAlbum(name);
  list->Restart();
}

void BookmarkView::OnApplyFilter(const FilterBody& body) {
  SmallHaveCardView::OnApplyFilter(body);
  const auto chosen =
      std::ranges::find(albums.items, body.attributes.albumNames.value(0), &Album::album_name);
  if (chosen != albums.items.end()) albumTableView->MoveTo(int(chosen - albums.items.begin()));
}
