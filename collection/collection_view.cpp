#include "collection/collection_view.h"

#include "api/api_handler.h"
#include "api/models/collection_tree.h"
#include "collection/collections_reward_popup.h"
#include "engine/markup.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/no_answer.h"

namespace {

template <class Record, class Cell>
const Record* InTheMiddle(const GridAdapter<Record, Cell>& row, const Carousel* table) {
  const int middle = table->Middle();
  return middle >= 0 && middle < int(row.items.size()) ? &row.items[middle] : nullptr;
}

// New figures leave a row as it is. Other entries come in place of those that it had, with the same one in
// the middle if it is still there.
template <class Record, class Cell>
void Put(GridAdapter<Record, Cell>& row, Carousel* table, std::vector<Record> records,
         bool isSearch = false) {
  if (std::ranges::equal(row.items, records, {}, &Record::_id, &Record::_id)) {
    row.items = std::move(records);
    return row.Refresh();
  }
  const Record* middle = InTheMiddle(row, table);
  const QString before = middle && !isSearch ? middle->_id : QString();
  row.Begin(records, false);
  const auto same = std::ranges::find(records, before, &Record::_id);
  if (same != records.end()) table->ScrollTo(int(same - records.begin()));
}

}  // namespace

void CollectionView::OnCreated() {
  albums.Show(albumTableView, [](AlbumYearCell* cell, const Album& album, int) { cell->SetData(album); });
  collections.Show(
      collectionTableView, [](CollectionCell* cell, const NewCollection& item, int) { cell->Load(item); },
      noCollectionObject);
  groups.Show(
      groupTableView,
      [this](CollectionGroupCell* cell, const NewGroup& item, int) { cell->Load(item, this); },
      noSubCollection);
  connect(albumTableView, &Carousel::restedOn, this, [this] {
    searchField->SetText({});
    Refresh();
  });
  connect(collectionTableView, &Carousel::restedOn, this, &CollectionView::RefreshGroups);
  connect(collectionTableView, &Carousel::middleChanged, this, &CollectionView::ShowNames);
  connect(groupTableView, &Carousel::middleChanged, this, &CollectionView::ShowNames);
  GameManager::GetInstance()->OnCounterPercentage.Listen({this, [this] { Refresh(); }});
}

void CollectionView::SetAlbums(const std::vector<Album>& all) {
  albums.Begin(all, false);
  Load();
}

// One alert for all that failed together.
void CollectionView::Load() {
  const auto loaded = [this](bool isLoading) {
    if (isLoading) return;
    Refresh();
    if (!hasCounters_ || GameManager::GetInstance()->allCollections.empty())
      OfferReload(NoAnswer::Slow, {this, [this] { Load(); }});
  };
  const Hold loading = TakeHold(loading_, {this, loaded});
  GameManager::GetInstance()->GetCollection("all", Loading(this, [loading] {}));
  if (!hasCounters_) GetCounters(loading);
}

void CollectionView::GetCounters(const Hold& loading) {
  const auto counted = [this, loading](bool success, const std::vector<CollectionCounter>& ofCollections,
                                       const Counters& ofGroups) {
    if (!success) return;
    hasCounters_ = true;
    collectionCounter.clear();
    for (const CollectionCounter& counter : ofCollections)
      collectionCounter[counter.collection_id] = counter.cnt;
    SetGroupCounters(ofGroups);
  };
  APIHandler::GetInstance()->GetCollectionAndSubCollectionCounter({this, counted});
}

void CollectionView::SetGroupCounters(const Counters& counters) {
  groupCounter.clear();
  for (const GroupCounter& counter : counters) groupCounter[counter.group_id] = counter;
  Refresh();
}

void CollectionView::Refresh() {
  if (!loading_.expired()) return;
  Put(collections, collectionTableView, CollectionsOnShow(), !searchField->Text().isEmpty());
  RefreshGroups();
}

void CollectionView::RefreshGroups() {
  Put(groups, groupTableView, GroupsOnShow());
  ShowNames();
  CheckForUnlockSubCollection();
}

void CollectionView::ShowNames() {
  const NewCollection* collection = InTheMiddle(collections, collectionTableView);
  const NewGroup* group = InTheMiddle(groups, groupTableView);
  collectionNameText->SetText(collection ? Markup::Escape(collection->collection_name.toUpper()) : QString());
  groupNameText->SetText(group ? Markup::Escape(group->group_name.toUpper()) : QString());
}

std::vector<NewCollection> CollectionView::CollectionsOnShow() const {
  const Album* album = InTheMiddle(albums, albumTableView);
  const QString name = searchField->Text().trimmed();
  std::vector<NewCollection> found;
  for (const NewCollection& collection : GameManager::GetInstance()->allCollections) {
    if (!album || collection.album_id != album->_id) continue;
    if (!collection.collection_name.contains(name, Qt::CaseInsensitive)) continue;
    found.push_back(collection);
    found.back().collection_count = collectionCounter.value(collection._id, collection.collection_count);
  }
  std::ranges::sort(found, {}, [](const NewCollection& collection) {
    return std::pair(collection.order_of_listing, collection.collection_name);
  });
  return found;
}

std::vector<NewGroup> CollectionView::GroupsOnShow() const {
  const NewCollection* collection = InTheMiddle(collections, collectionTableView);
  std::vector<NewGroup> found;
  for (const NewGroup& group : GameManager::GetInstance()->allgroups)
    if (collection && group.collection_id == collection->_id) found.push_back(Counted(group));
  std::ranges::sort(found, {}, [](const NewGroup& group) { return std::pair(group.ord, group.group_name); });
  return found;
}

NewGroup CollectionView::Counted(NewGroup group) const {
  if (const int count = CounterOf(group._id).cnt) group.user_group_count = count;
  return group;
}

// A locked sub-collection opens once the player has enough of any that it needs. The server is asked once,
// and after a refusal not before he has more.
void CollectionView::CheckForUnlockSubCollection() {
  if (!isVisible()) return;
  const std::vector<NewGroup>& all = GameManager::GetInstance()->allgroups;
  for (const NewGroup& group : groups.items) {
    if (!group.is_lcked) continue;
    int owned = -1;
    for (const QString& id : group.unlck_grps) {
      const auto needed = std::ranges::find(all, id, &NewGroup::_id);
      if (needed == all.end()) continue;
      const int count = Counted(*needed).user_group_count;
      if (count * 100 >= group.unlck_pct * qMax(1, needed->group_cards_count)) owned = qMax(owned, count);
    }
    if (owned > unlockAskedAt_.value(group._id, -1)) {
      unlockAskedAt_[group._id] = owned;
      UnlockSubCollection(group);
    }
  }
}

void CollectionView::UnlockSubCollection(const NewGroup& group) {
  Unlockbody body;
  body.attributes.groups = {group._id};
  body.attributes.coll_id = {group.collection_id};
  GameManager* game = GameManager::GetInstance();
  const auto answered = [game, group](bool success) {
    if (!success) return;
    const auto known = std::ranges::find(game->allgroups, group._id, &NewGroup::_id);
    if (known == game->allgroups.end() || !std::exchange(known->is_lcked, 0)) return;
    game->OnCounterPercentage();
    game->UpdateCollectionDataInLocal();
    Inform("UNLOCK TIP", QStringLiteral("\"<color=#00FFFFFF>%1</color>\" COLLECTION & PACK IS NOW UNLOCKED")
                             .arg(Markup::Escape(group.group_name)));
  };
  APIHandler::GetInstance()->UpdateSubCollectionLockStatus(body, {game, answered});
}

void CollectionView::OnCollectionRewardClicked(const NewGroup& group) {
  CollectionsRewardPopup::Open(group, CounterOf(group._id),
                               {this, [this](const Counters& counters) { SetGroupCounters(counters); }});
}
