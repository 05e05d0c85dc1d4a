#include "collection/collection_view.h"

#include "collection/unlock.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"

namespace {

template <class Record, class Cell>
const Record* MiddleRecord(const GridAdapter<Record, Cell>& row, const Carousel* table) {
  const int middle = table->Middle();
  return middle >= 0 && middle < int(row.items.size()) ? &row.items[middle] : nullptr;
}

// Replaces a carousel's entries. Doesn't scroll if the new entries have the same IDs. Otherwise, scrolls to
// the previously centered entry, or to the first one if that entry is gone or `isSearch` is true.
template <class Record, class Cell>
void UpdateCarousel(GridAdapter<Record, Cell>& row, Carousel* table, std::vector<Record> records,
                    bool isSearch = false) {
  if (std::ranges::equal(row.items, records, {}, &Record::_id, &Record::_id)) {
    row.items = std::move(records);
    return row.Refresh();
  }
  const Record* middle = MiddleRecord(row, table);
  const QString previousId = middle && !isSearch ? middle->_id : QString();
  row.Begin(records, false);
  const auto same = std::ranges::find(records, previousId, &Record::_id);
  if (same != records.end()) table->ScrollTo(int(same - records.begin()));
}

}  // namespace

void CollectionView::OnCreated() {
  albums.Show(albumTableView, [](AlbumYearCell* cell, const Album& album) { cell->SetData(album); });
  collections.keepsSelection = true;
  collections.fetch = [this](const auto& page) { Load(page.Answer); };
  collections.Show(collectionTableView,
                   [](CollectionCell* cell, const NewCollection& item) { cell->Load(item); });
  groups.Show(groupTableView, [](CollectionGroupCell* cell, const NewGroup& item) { cell->Load(item); });
  connect(albumTableView, &Carousel::restedOn, this, [this] {
    searchField->SetText({});
    Refresh();
  });
  connect(collectionTableView, &Carousel::restedOn, this, &CollectionView::RefreshGroups);
  connect(collectionTableView, &Carousel::middleChanged, this, &CollectionView::ShowNames);
  connect(groupTableView, &Carousel::middleChanged, this, &CollectionView::ShowNames);
  GameManager::GetInstance()->OnCounterPercentage.Listen({this, [this] { Refresh(); }});
}

void CollectionView::Open(Callback<> answered) {
  albumsAnswered = std::move(answered);
  collections.Restart();
}

// Loads both the albums and the collections, so that a single RELOAD button can retry everything.
void CollectionView::Load(const Answer& answer) {
  GameManager* game = GameManager::GetInstance();
  const auto show = [=, this] {
    groupsAnimator->Play("Open");
    answer(!game->allCollections.empty(), MatchingCollections(), false);
    OnCollectionsShown();
  };
  const auto load = [=, this](const std::vector<Album>* all) {
    std::exchange(albumsAnswered, {})();
    if (!all) return answer(false, {}, false);
    albums.Begin(*all, false);
    game->GetCollection("all", {this, [=, this] {
                                  game->IsCounted() ? show() : game->ReloadCounts({this, show});
                                }});
  };
  game->GetAlbum({this, load});
}

void CollectionView::Refresh() {
  if (collections.IsFetching()) return;
  UpdateCarousel(collections, collectionTableView, MatchingCollections(), !searchField->Text().isEmpty());
  OnCollectionsShown();
}

void CollectionView::OnCollectionsShown() {
  RefreshGroups();
  const Album* album = MiddleRecord(albums, albumTableView);
  if (!album || album->_id == shownAlbum || !isVisible()) return;
  const bool isFirst = std::exchange(shownAlbum, album->_id).isEmpty();
  AnalyticsManager::FirePage("COLLECTIONS", "");
  AnalyticsManager::FireActivity("Collections");
  if (!isFirst) emit albumChanged();
}

// If the sub-collections have changed, slides the old ones out before the new ones appear.
void CollectionView::RefreshGroups() {
  const bool isSame = std::ranges::equal(groups.items, SelectedGroups(), {}, &NewGroup::_id, &NewGroup::_id);
  if (isSame || groups.items.empty() || !groupsAnimator->Playing().isEmpty()) return ShowGroups();
  groupsAnimator->Play("Change");
  ShowNames();
}

void CollectionView::ShowGroups() {
  UpdateCarousel(groups, groupTableView, SelectedGroups());
  ShowNames();
  if (isVisible()) UnlockWherePossible(groups.items);
}

void CollectionView::ShowNames() {
  const NewCollection* collection = MiddleRecord(collections, collectionTableView);
  const NewGroup* group = MiddleRecord(groups, groupTableView);
  collectionNameText->SetText(collection ? Markup::Escape(collection->collection_name.toUpper()) : QString());
  groupNameText->SetText(group ? Markup::Escape(group->group_name.toUpper()) : QString());
}

std::vector<NewCollection> CollectionView::MatchingCollections() const {
  const Album* album = MiddleRecord(albums, albumTableView);
  const QString name = searchField->Text().trimmed();
  std::vector<NewCollection> found;
  for (const NewCollection& collection : GameManager::GetInstance()->allCollections) {
    if (!album || collection.album_id != album->_id) continue;
    if (!collection.collection_name.contains(name, Qt::CaseInsensitive)) continue;
    found.push_back(collection);
  }
  std::ranges::sort(found, {}, [](const NewCollection& collection) {
    return std::pair(collection.order_of_listing, collection.collection_name);
  });
  return found;
}

std::vector<NewGroup> CollectionView::SelectedGroups() const {
  const NewCollection* collection = MiddleRecord(collections, collectionTableView);
  std::vector<NewGroup> found;
  for (const NewGroup& group : GameManager::GetInstance()->allgroups)
    if (collection && group.collection_id == collection->_id) found.push_back(group);
  std::ranges::sort(found, {}, [](const NewGroup& group) { return std::pair(group.ord, group.group_name); });
  return found;
}
