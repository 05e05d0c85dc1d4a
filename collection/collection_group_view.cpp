#include "collection/collection_group_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "collection/unlock.h"
#include "engine/markup.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

namespace {

// Returns the cached data of a sub-collection, updated with the counts from `row`.
NewGroup WithCounts(const CollectionGroup& row) {
  const NewGroup* known = GameManager::GetInstance()->Group(row._id);
  NewGroup group = known ? *known : NewGroup();
  group._id = row._id;
  group.collection_id = row.collection_id;
  group.group_name = row.group_name;
  group.user_group_count = row.user_group_count;
  group.group_cards_count = row.user_group_total_count;
  return group;
}

// Sort key: puts the most complete sub-collections first. In a tie, the user's favorite team comes first.
std::pair<double, bool> Rank(const NewGroup& group) {
  return {double(group.user_group_count) / qMax(1, group.group_cards_count),
          group.group_name.compare(Me().fav_team, Qt::CaseInsensitive) == 0};
}

}  // namespace

void CollectionGroupView::Open(const NewCollection& collection) {
  auto* view =
      UIManager::Instance()->CreateSubScreen<CollectionGroupView>("Prefabs/Album/CollectionGroupTableView");
  if (view) view->SetData(collection);
}

void CollectionGroupView::SetData(const NewCollection& collection) {
  collectionNameText->SetText(Markup::Escape(collection.collection_name.toUpper()));
  rows.fetch = [this, id = collection._id](const auto& page) {
    const auto answer = [this, page](bool success, const std::vector<CollectionGroup>& groups) {
      items.clear();
      for (const CollectionGroup& group : groups) items.push_back(WithCounts(group));
      std::ranges::stable_sort(items, std::greater(), Rank);
      page.Answer(success, MatchingGroups(), false);
      UnlockWherePossible(items);
    };
    APIHandler::GetInstance()->GetCollectionGroupForCollectionId(id, "", "100", {this, answer});
  };
  rows.Show(tableView, [](CollectionGroupCell* cell, const NewGroup& group) { cell->Load(group); });
  rows.Restart();
  GameManager::GetInstance()->OnCounterPercentage.Listen({this, [this] { UpdateFromCache(); }});
}

// Updates the rows from the cached collections, without changing their order.
void CollectionGroupView::UpdateFromCache() {
  for (std::vector<NewGroup>* groups : {&items, &rows.items})
    for (NewGroup& group : *groups)
      if (const NewGroup* known = GameManager::GetInstance()->Group(group._id)) group = *known;
  rows.Refresh();
  if (isVisible()) UnlockWherePossible(items);
}

std::vector<NewGroup> CollectionGroupView::MatchingGroups() const {
  std::vector<NewGroup> found;
  const QString name = searchField->Text().trimmed();
  std::ranges::copy_if(items, std::back_inserter(found), [&](const NewGroup& group) {
    return group.group_name.contains(name, Qt::CaseInsensitive);
  });
  return found;
}

void CollectionGroupView::OnSearchEnter() {
  if (!items.empty()) rows.Begin(MatchingGroups(), false);
}
