#include "contests/contest_cards_table_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "store/store_pack_pop_up.h"

namespace {

constexpr int kPageSize = 60, kByMultiplier = 2, kHighestFirst = 2;

Card BuyPackTile() {
  Card tile;
  tile.isDummy = true;
  tile.card_name = "BUY PACK";
  return tile;
}

// Returns whether the team can use the card: it must be unlocked, or locked only by this team.
bool IsUsable(const Card& card, const QString& team) {
  return !card.lock_status ||
         (!team.isEmpty() && !card.locked_card_ids.empty() &&
          card.locked_card_ids[0].source_type == u"contest" && card.locked_card_ids[0].source_id == team);
}

}  // namespace

void ContestCardsTableView::Initialize(const ContestData& contest, LineUp* lineUp, QQuickItem* screen) {
  contest_ = contest;
  lineUp_ = lineUp;
  filter_.sortBy = kByMultiplier;
  filter_.sortOrder = kHighestFirst;
  filterHandler = CommonFilterAndSort::Create(screen, false);
  filterHandler->SetType(contest.collections.isEmpty() ? FilterType::Contest : FilterType::ContestColSpecific,
                         "Contest", kByMultiplier, kHighestFirst);
  filterHandler->filterApply.Listen({this, [this](const FilterBody& body) {
                                       filter_ = body.attributes;
                                       list->RestartAtTop();
                                     }});
  list->SetFetch([this](const CardList::Page& page) { Fetch(page); });
  list->EnableSelection(
      {.isInTrade = true, .bottomPanelHide = true, .moduleType = EPickFor::Contest, .iSelectCell = this},
      [this](const Card& card) { return lineUp_->Marked(card); });
  connect(lineUp, &LineUp::changed, this, &ContestCardsTableView::OnLineUpChanged);
  GameManager::GetInstance()->OnNewCards.Listen({this, [this] { list->Restart(); }});
  OnLineUpChanged();
  emit changed();
}

void ContestCardsTableView::GetUserCards(int place) {
  place_ = place;
  list->Restart();
}

void ContestCardsTableView::Fetch(const CardList::Page& page) {
  if (!page.number) {
    Frames::Stop(reload_);
    requestedBudget_ = lineUp_->Left();
  }
  ContestFilterBody body;
  ContestFilterBodyAttributes& attributes = body.attributes;
  attributes.level = Me().score.level;
  attributes.keyword = list->Keyword();
  // The filter panel always has an album selected, because it lists that album's collections. Don't filter by
  // album unless the user has selected a collection, too.
  if (!filter_.collections.isEmpty()) attributes.albumNames = filter_.albumNames;
  attributes.teams = filter_.teams;
  attributes.collections = filter_.collections;
  attributes.collectionIds = contest_.collections.isEmpty() ? filter_.collectionIds : contest_.collections;
  attributes.groups = filter_.groups;
  attributes.sortBy = filter_.sortBy;
  attributes.sortOrder = filter_.sortOrder;
  attributes.is_featured = filter_.is_featured;
  attributes.usr_crds_cnt = filter_.usr_crds_cnt;
  attributes.contest_id = contest_.contest_id;
  attributes.team_position = teamPlaces[place_].key;
  attributes.page = page.number;
  attributes.limit = kPageSize;
  attributes.team_id = lineUp_->TeamId();
  attributes.remaining_multiplier = requestedBudget_;
  const auto answer = [=, this](bool success, const std::vector<Card>& found) {
    CardList::Cards cards;
    if (!page.number) cards.push_back(BuyPackTile());
    for (const Card& card : found) {
      if (!IsUsable(card, lineUp_->TeamId())) continue;
      cards.push_back(card);
      cards.back().haveIt = true;
      cards.back().card_count = 1;
      highestMultiplier_ = qMax(highestMultiplier_, card.multiplier);
    }
    page.Answer(success, cards, int(found.size()) >= kPageSize);
  };
  APIHandler::GetInstance()->GetAllEligibleCards(body, {this, answer});
}

// Updates which cards are marked as selected. If the remaining budget has grown, also reloads the list,
// because the user may be able to afford more cards. Reloads after a short delay, so that a removed card can
// fly back into the list first.
void ContestCardsTableView::OnLineUpChanged() {
  for (int place = 0; place < LineUp::kPlaces; ++place)
    if (const auto& card = lineUp_->At(place))
      highestMultiplier_ = qMax(highestMultiplier_, card->multiplier);
  list->Refresh();
  Frames::Stop(reload_);
  if (requestedBudget_ < qMin(lineUp_->Left(), highestMultiplier_))
    reload_ = Frames::After(this, 0.6, [this] { list->Restart(); });
}

// If the card can't be used in this position, tells the user why and returns false. Also returns false while
// the list still shows the cards for the previous position.
bool ContestCardsTableView::CanSelectCell(TableViewCell* cell) {
  const auto* card = qobject_cast<SmallCardCell*>(cell);
  if (!card || list->tableView->GetPending() == TableView::FirstPage) return false;
  const QString error = lineUp_->PlacementError(place_, card->Item);
  if (!error.isEmpty()) Inform("INFORMATION", error);
  return error.isEmpty();
}

void ContestCardsTableView::OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) {
  isCellSelected ? emit tappedAgain(card) : emit chosen(card, qobject_cast<SmallCardCell*>(cell));
}

void ContestCardsTableView::OnBuyPack() {
  const auto bought = [this](const QString& name, double price) {
    AnalyticsManager::FireAnalyticsEvent("Contest_Pack", {{"ContestId", contest_.contest_id},
                                                          {"Pack Name", name},
                                                          {"Price", QString::number(price)},
                                                          {"Position", teamPlaces[place_].key}});
  };
  StorePackPopUp::Open("Contest", {.packType = PackFilter::ContestPacks, .bought = {this, bought}});
}
