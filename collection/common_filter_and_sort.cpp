#include "collection/common_filter_and_sort.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/play_sound_manager.h"

CommonFilterAndSort* CommonFilterAndSort::Create(QQuickItem* owner, bool hasHeader) {
  auto* panel = Templates::Create<CommonFilterAndSort>("Prefabs/Filters/CommonFiltersPanel", owner);
  if (!panel) return nullptr;
  FillParent(panel, owner);
  panel->hasHeader = hasHeader;
  emit panel->changed();
  return panel;
}

void CommonFilterAndSort::OnCreated() {
  // Some players have a combined position, such as "F-G". These are listed under SF or PF.
  positions->options.items = {{"PG", {"PG"}},
                              {"SG", {"SG"}},
                              {"SF", {"SF", "F-G", "G-F"}},
                              {"PF", {"PF", "F-C", "C-F"}},
                              {"C", {"C"}},
                              {"G", {"G"}},
                              {"F", {"F"}}};
  lockKinds->options.items = {
      {"CONTEST", {"contest"}}, {"TRADE", {"bid", "trade"}}, {"AUCTION", {"auction"}}};
  for (const char* status : {"ACTIVE", "COMPLETED", "DECLINED"})
    tradeStatuses->options.items.push_back({status, {status}});
  for (const TeamDetailsModel& team : GameManager::GetInstance()->allTeams)
    if (!team.hideInOb) teams->options.items.push_back({team.FullTeamName(), {QString::number(team.id)}});

  albums->options.fetch = [this](const auto& page) {
    FetchAlbums({this, [page](bool success) { page.Answer(success, {}, false); }});
  };
  collections->options.fetch = [this](const auto& page) { FetchCollections(page); };
  subCollections->options.fetch = [this](const auto& page) { FetchSubCollections(page); };
  connect(albums, &CommonFilterList::tapped, this, [this] {
    ClearCollections();
    collections->options.Next();
  });
  connect(collections, &CommonFilterList::tapped, this, [this] {
    lastSelection_ = {albums->Selected().value(0), collections->Selected().value(0), {}};
    subCollections->Clear();
    subCollections->options.Next();
    if (NeedsSubCollection()) subCollections->tab->SetIsOn(true);
  });
  connect(subCollections, &CommonFilterList::tapped, this,
          [this] { lastSelection_.subCollections = subCollections->Selected(); });
  for (CommonFilterSortItem* option : sortOptions)
    connect(option, &CommonFilterSortItem::tapped, this, [this, option] {
      for (CommonFilterSortItem* other : sortOptions)
        if (other != option) other->UnSelectItem();
    });
}

// Returns the filters and sort options that are available for this kind of list. The first filter's tab is
// selected by default.
CommonFilterAndSort::PanelContent CommonFilterAndSort::GetPanelContent() const {
  switch (type_) {
    case FilterType::All:
      return {{teams, albums, collections, subCollections, positions, lockKinds},
              {"NEW", "MULTIPLIER", "DUPLICATES"}};
    case FilterType::Collection:
      return {{teams, positions, lockKinds}, {"NEW", "MULTIPLIER", "DUPLICATES"}};
    case FilterType::Contest:
      return {{collections, albums, subCollections}, {"NEW", "MULTIPLIER"}};
    case FilterType::Trade:
    case FilterType::MyAuction:
      return {{teams, albums, collections, subCollections}, {}};
    case FilterType::Auction:
      return {{teams, albums, collections, subCollections}, {"PRICE", "TIME REMAINING"}};
    case FilterType::MyTrades:
      return {{tradeStatuses}, {}};
    case FilterType::ContestColSpecific:
      return {{}, {"NEW", "MULTIPLIER"}};
    case FilterType::TradeCardIGive:
      return {{teams, albums, collections, subCollections}, {"NEW", "MULTIPLIER", "DUPLICATES"}};
    case FilterType::TradeCardIWant:
      return {{collections, albums, subCollections, teams}, {}};
    case FilterType::CardHunter:
      return {{teams, albums, collections, subCollections, positions}, {"NEW", "MULTIPLIER"}};
  }
  return {};
}

void CommonFilterAndSort::SetType(FilterType type, const QString& module, int defaultSortBy,
                                  int defaultSortOrder, Callback<const QString&> tradeStatus) {
  type_ = type;
  module_ = module;
  defaultSortBy_ = defaultSortBy;
  defaultSortOrder_ = defaultSortOrder;
  onTradeStatus_ = tradeStatus;
  level_ = Me().score.level;

  const auto [sections, sorts] = GetPanelContent();
  // Trades and auctions show cards from all albums until the user selects an album.
  albums->isOptional =
      type == FilterType::Trade || type == FilterType::Auction || type == FilterType::MyAuction;
  for (CommonFilterList* list : findChildren<CommonFilterList*>())
    list->SetAvailable(sections.contains(list));
  if (albums->isAvailable) {
    FillAlbums();
    albums->options.Next();  // loads the albums if FillAlbums() found none
  }
  for (CommonFilterSortItem* option : sortOptions) {
    option->setVisible(sorts.contains(option->title));
    if (option->sortByValue == defaultSortBy)
      option->defaultDirection =
          defaultSortOrder == 1 ? CommonFilterSortItem::Ascending : CommonFilterSortItem::Descending;
    emit option->changed();
  }
  filterText = sections.isEmpty() ? "" : type == FilterType::MyTrades ? "TRADE STATUS" : "FILTER";
  sortText = sorts.isEmpty() ? "" : sections.isEmpty() ? "SORT BY" : "SORT";
  ShowFirstSection();
  emit changed();
}

void CommonFilterAndSort::ShowFirstSection() {
  const auto sections = GetPanelContent().sections;
  if (!sections.isEmpty()) sections[0]->tab->SetIsOn(true);
}

void CommonFilterAndSort::FillAlbums() {
  CommonFilterList::Options::Records options;
  for (const Album& album : GameManager::GetInstance()->albums)
    options.push_back({album.album_name, {album.album_name}, options.empty() && !albums->isOptional});
  if (options.empty() || albums->IsAnySelected()) return;
  // only cards from the current season's album can be used in contests
  if (type_ == FilterType::Contest) options.resize(1);
  albums->options.Begin(options, false);
  emit albums->changed();
}

void CommonFilterAndSort::FetchAlbums(Callback<bool> callback) {
  const auto answered = [=, this](const std::vector<Album>* found) {
    FillAlbums();
    callback(found);
  };
  GameManager::GetInstance()->GetAlbum({this, answered});
}

void CommonFilterAndSort::FetchCollections(const CommonFilterList::Options::Page& page) {
  if (!albums->IsAnySelected()) {
    if (albums->isOptional) return page.Answer(true, {}, false);
    const auto answered = [=, this](bool success) {
      albums->IsAnySelected() ? FetchCollections(page) : page.Answer(success, {}, false);
    };
    return FetchAlbums({this, answered});
  }
  const QString name = albums->Selected().value(0);
  const auto answered = [=, this](bool success, std::vector<Collection> found) {
    std::ranges::sort(found, {}, &Collection::collection_name);
    CommonFilterList::Options::Records options;
    for (const Collection& collection : found)
      options.push_back(
          {collection.collection_name,
           {collection.collection_id},
           lastSelection_.album == name && lastSelection_.collection == collection.collection_id});
    page.Answer(success, options, false);
    emit collections->changed();
    if (collections->IsAnySelected()) subCollections->options.Next();
  };
  GameManager* game = GameManager::GetInstance();
  const auto album = std::ranges::find(game->albums, name, &Album::album_name);
  APIHandler::GetInstance()->GetAllCollectionForAlbumId(album == game->albums.end() ? QString() : album->_id,
                                                        "", "100", {this, answered});
}

void CommonFilterAndSort::FetchSubCollections(const CommonFilterList::Options::Page& page) {
  const auto answered = [=, this](bool success, std::vector<CollectionGroup> found) {
    std::ranges::sort(found, {}, &CollectionGroup::group_name);
    CommonFilterList::Options::Records options;
    for (const CollectionGroup& group : found)
      options.push_back({group.group_name, {group._id}, lastSelection_.subCollections.contains(group._id)});
    page.Answer(success, options, false);
    emit subCollections->changed();
  };
  APIHandler::GetInstance()->GetCollectionGroupForCollectionId(collections->Selected().value(0), "", "100",
                                                               {this, answered});
}

void CommonFilterAndSort::ClearCollections() {
  if (subCollections->tab->IsOn()) collections->tab->SetIsOn(true);
  collections->Clear();
  subCollections->Clear();
}

void CommonFilterAndSort::SelectAlbum(const QString& album_name) {
  applied_.collections.clear();
  applied_.groups.clear();
  if (albums->Selected() != QStringList(album_name) && albums->Select(album_name)) {
    lastSelection_ = {};
    ClearCollections();
  }
  emit changed();
}

void CommonFilterAndSort::ShowFilter() {
  MoveFilter();
  filterTab->SetIsOn(true);
}

void CommonFilterAndSort::ShowSort() {
  MoveFilter();
  sortTab->SetIsOn(true);
}

void CommonFilterAndSort::MoveFilter() {
  if (IsUserInTutorial()) return;
  PlaySoundManager::PlaySound(ESoundEffect::filter_open_close);
  isShowing = !isShowing;
  emit changed();
}

void CommonFilterAndSort::SetTradeData(const QString& status) {
  if (tradeStatuses->Select(status)) onTradeStatus_(status);
}

void CommonFilterAndSort::ResetToDefault() {
  for (CommonFilterList* list : {teams, collections, positions, lockKinds}) list->UnselectAll();
  subCollections->Clear();
  if (albums->isOptional) {
    albums->UnselectAll();
    collections->Clear();
  }
  for (CommonFilterSortItem* option : sortOptions) option->UnSelectItem();
  lastSelection_ = {};
  applied_ = {};
  isSortApplied = false;
  ShowFirstSection();
  if (type_ == FilterType::MyTrades) SetTradeData("ACTIVE");
  emit changed();
}

void CommonFilterAndSort::ResetFilter() {
  ResetToDefault();
  SetFilterBody(true);
}

void CommonFilterAndSort::SetFilterBody(bool isResetFilter) {
  const FilterBody body = GetFilterBody();
  applied_ = body.attributes;
  isSortApplied = SelectedSort();
  if (!collections->IsAnySelected()) lastSelection_ = {};
  if (type_ != FilterType::MyTrades)
    filterApply(body, isResetFilter);
  else if (!isResetFilter)
    for (const QString& status : tradeStatuses->Selected()) SetTradeData(status);
  emit changed();
  MoveFilter();
  SendAnalytics();
}

const CommonFilterSortItem* CommonFilterAndSort::SelectedSort() const {
  for (const CommonFilterSortItem* option : sortOptions)
    if (option->status != CommonFilterSortItem::None) return option;
  return nullptr;
}

FilterBody CommonFilterAndSort::GetFilterBody() const {
  FilterBody body;
  FilterBodyAttributes& attributes = body.attributes;
  attributes.level = level_;
  attributes.teams = teams->Selected();
  attributes.albumNames = albums->Selected();
  attributes.collections = collections->Selected().value(0);
  attributes.groups = subCollections->Selected();
  attributes.positions = positions->Selected();
  attributes.lock_type = lockKinds->Selected();
  const CommonFilterSortItem* sort = SelectedSort();
  attributes.sortBy = sort ? sort->sortByValue : defaultSortBy_;
  attributes.sortOrder = !sort ? defaultSortOrder_ : sort->status == CommonFilterSortItem::Ascending ? 1 : 2;
  return body;
}

bool CommonFilterAndSort::IsFilterApplied() const {
  return type_ == FilterType::MyTrades || !applied_.teams.isEmpty() || !applied_.collections.isEmpty() ||
         !applied_.positions.isEmpty() || !applied_.lock_type.isEmpty() ||
         (!applied_.albumNames.isEmpty() && albums->isOptional);
}

void CommonFilterAndSort::SendAnalytics() const {
  static const QMap<int, QString> sorts = {{0, "New"}, {1, "PowerRanking"}, {2, "Multiplier"}, {4, "Price"}};
  QStringList kinds;
  if (!applied_.teams.isEmpty()) kinds << "Team";
  if (!applied_.collections.isEmpty()) kinds << "Collection";
  if (!applied_.groups.isEmpty()) kinds << "Sub Collection";
  if (!applied_.positions.isEmpty()) kinds << "Position";
  if (!applied_.lock_type.isEmpty()) kinds << "Locked Cards";
  AnalyticsManager::FireAnalyticsEvent(
      "FilterUsed",
      {{"Module", module_}, {"SortBy", sorts.value(applied_.sortBy)}, {"SelectBy", kinds.join(",")}});
}
