#include "trading/cards_table_view.h"

#include "api/api_handler.h"
#include "api/models/card_lists.h"
#include "collection/move_card.h"
#include "collection/own_cards.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/trade_match_card_cell.h"

namespace {

const QString kNeedCardHint =
    "<i>(ONLY NEED CARDS WILL BE SHOWN)</i>\n\nPlease apply filters to\nnarrow down your search.\nIt is "
    "mandatory to select a collection & subcollection combination.";

}  // namespace

CardsTableView::CardsTableView(QQuickItem* parent) : Node(parent), selected(new SelectedCards(this)) {}

void CardsTableView::SetSource(const SideSource& source) {
  source_ = source;
  const bool isNeeded = source_.from == SideSource::Needed;
  CardSource cards{.filter = isNeeded ? FilterType::TradeCardIWant : FilterType::TradeCardIGive,
                   .module = source_.moduleType == EPickFor::Auction ? "Auction"
                             : source_.isOpen                        ? "Trade"
                                                                     : "TradeMatch"};
  cards.cards = [=, this](const FilterBody& filter, const CardList::Page& page) {
    isNeeded ? FetchNeededCards(filter.attributes, page) : FetchOfferableCards(filter, page);
  };
  if (source_.from == SideSource::Own) cards.albums = OwnCards().albums;
  if (source_.from == SideSource::Partner)
    cards.albums = [id = source_.friend_id](Callback<const std::vector<Album>*> callback) {
      GameManager::GetInstance()->GetFriendAlbum(id, callback);
    };
  grid->SetSource(cards);
  grid->list->EnableSelection(SelectionContext(), [this](const Card& card) {
    return selected->WithSelectionLocks(card, SelectionContext());
  });
  emit changed();
}

CardContext CardsTableView::SelectionContext() {
  return {.isInTrade = true,
          .bottomPanelHide = true,
          .moduleType = source_.moduleType,
          .trade_id = source_.trade_id,
          .iSelectCell = this};
}

bool CardsTableView::NeedsFilter() const {
  if (source_.from != SideSource::Needed) return false;
  const FilterBodyAttributes& filter = grid->Filter();
  return filter.collections.isEmpty() || filter.groups.isEmpty();
}

QString CardsTableView::EmptyText() const { return NeedsFilter() ? kNeedCardHint : "NO CARDS AVAILABLE"; }

void CardsTableView::OnCreated() { connect(grid, &CardGrid::filtered, this, &CardsTableView::changed); }

void CardsTableView::OnFirstActive() {
  connect(selected, &SelectedCards::changed, grid->list, &CardList::Refresh);
}

// When the user returns to this side of the offer, reloads its cards without a filter, but keeps the album,
// the selected cards and the search text.
void CardsTableView::OnActivated() {
  if (!std::exchange(wasHidden_, false)) return;
  grid->list->Restart();
  // In an open trade, moves the selected cards to the first slots, so that there are no gaps.
  if (source_.isOpen && selected->Count()) selected->SetCards(selected->Limit(), selected->Cards());
}

void CardsTableView::OnDeactivated() {
  if (!grid->FilterPanel()) return;
  wasHidden_ = true;
  grid->ResetFilter();
  emit changed();
}

// Loads a page of cards that can be offered. If all cards on the page are locked or in the vault, loads the
// next page instead.
void CardsTableView::FetchOfferableCards(const FilterBody& filter, const CardList::Page& page) {
  FilterBody body = filter;
  body.attributes.from_trade = true;
  body.attributes.lock_type = QStringList{"trade", "auction", "contest", "bid"};
  const auto take = [=, this](bool success, const CardList::Cards& cards, bool isMore) {
    CardList::Cards offered;
    for (const Card& card : cards)
      if (auto free = WithOfferableCopies(card, source_.trade_id)) offered.push_back(*free);
    if (offered.empty() && isMore)
      return FetchOfferableCards(filter, {page.number + 1, page.last, page.Answer});
    page.Answer(success, offered, isMore);
  };
  if (source_.from == SideSource::Own) return GetOwnCards(body, page.number, {this, take});
  const auto answer = [take](bool success, const CardList::Cards& cards, const QString&, bool isMore) {
    take(success, cards, isMore);
  };
  APIHandler::GetInstance()->GetFriendAllCards(body, source_.friend_id, page.number, {this, answer});
}

void CardsTableView::FetchNeededCards(const FilterBodyAttributes& filter, const CardList::Page& page) {
  const bool isNewSearch = std::exchange(lastKeyword_, filter.keyword) != filter.keyword;
  if (NeedsFilter()) {
    if (isNewSearch && !filter.keyword.isEmpty()) Inform("INFORMATION", kNeedCardHint);
    return page.Answer(true, {}, false);
  }
  int owned = 0;
  for (const QString& group : filter.groups) owned += GameManager::GetInstance()->Owned(group);
  CardBody body;
  body.attributes = {.keyword = filter.keyword,
                     .teams = filter.teams,
                     .collections = {filter.collections},
                     .groups = filter.groups,
                     .sortBy = filter.sortBy,
                     .sortOrder = filter.sortOrder,
                     .usr_crds_cnt = owned};
  const auto answer = [page](bool success, const std::vector<MetaCards>& needed, const QString&,
                             bool isMore) {
    CardList::Cards cards;
    for (const MetaCards& card : needed) cards.push_back(CreateCardModelFromNeedCards(card));
    page.Answer(success, cards, isMore);
  };
  const QString after = page.last ? page.last->created_date_time : "0";
  APIHandler::GetInstance()->GetAllUserNeedCards(body, after, QString::number(page.number), {this, answer});
}

QQuickItem* CardsTableView::SlotAt(int slotIndex) const {
  for (QQuickItem* item : slotRow->childItems())
    if (auto* cell = qobject_cast<TradeMatchCardCell*>(item); cell && cell->slotIndex == slotIndex)
      return cell;
  return nullptr;
}

bool CardsTableView::CanSelectCell(TableViewCell* cell) {
  if (selected->SlotFor(static_cast<SmallCardCell*>(cell)->Item) >= 0) return true;
  if (source_.moduleType == EPickFor::Auction)
    Inform("MAXIMUM CARDS", "Only One Card Allowed Per Auction");
  else if (source_.isOpen)
    Inform("MAXIMUM CARDS", QString("YOU HAVE SELECTED %1 CARDS").arg(selected->Limit()));
  else
    Inform("INFORMATION", selected->Limit() < 2 ? "CARD ALREADY IN PLACE" : "CARDS ALREADY IN PLACE");
  return false;
}

// `cell` is null if the user picked the card from the list of its copies. That list covers the grid and the
// slots, so no animation is played.
void CardsTableView::OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) {
  if (isCellSelected) {
    const int slotIndex = selected->FindSlot(card);
    if (slotIndex < 0 || (cell && selected->At(slotIndex).isRestricted)) return;
    return cell ? Deselect(slotIndex) : selected->Remove(slotIndex);
  }
  const int slotIndex = selected->Add(card);
  if (auto* tapped = qobject_cast<SmallCardCell*>(cell); tapped && slotIndex >= 0)
    MoveCard(card, tapped->face, SlotAt(slotIndex));
}

void CardsTableView::Deselect(int slotIndex) {
  const SelectedCards::CardSlot slot = selected->At(slotIndex);
  if (!slot.card) return;
  if (slot.isRestricted)
    return Inform(
        "INFORMATION",
        "THE FIRST NEED CARD WILL STAY LOCKED FOR THIS TRADE MATCH.\nYOU CAN ADD MORE CARDS FOR ANY "
        "ACTIVE TRADE UPON REVISE.");
  selected->Remove(slotIndex);
  if (SmallCardCell* cell = grid->list->CellOf(*slot.card))
    MoveCard(*slot.card, SlotAt(slotIndex), cell->face, false);
}
