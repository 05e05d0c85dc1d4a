#include "trading/cards_table_view.h"

#include "api/api_handler.h"
#include "api/models/card_lists.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/move_card.h"
#include "trading/trade_match_card_cell.h"
#include "trading/trade_view_controller.h"

namespace {

const QString kNeedCardHint =
    "<i>(ONLY NEED CARDS WILL BE SHOWN)</i>\n\nPlease apply filters to\nnarrow down your search.\nIt is "
    "mandatory to select a collection & subcollection combination.";

}  // namespace

CardsTableView::CardsTableView(QQuickItem* parent) : selected(new SelectedCards(this)) {
  setParentItem(parent);
}

CardUse CardsTableView::Use() {
  return {.isInTrade = true,
          .bottomPanelHide = true,
          .moduleType = source_.moduleType,
          .trade_id = source_.trade_id,
          .iSelectCell = this};
}

bool CardsTableView::LacksFilter() const {
  const FilterBodyAttributes& filter = filterBody.attributes;
  return source_.from == CardSource::Needed && (filter.collections.isEmpty() || filter.groups.isEmpty());
}

QString CardsTableView::EmptyText() const { return LacksFilter() ? kNeedCardHint : "NO CARDS AVAILABLE"; }

void CardsTableView::OnFirstActive() {
  if (source_.from != CardSource::Needed) ShowAlbums();
  SmallHaveCardView::Begin(
      source_.from == CardSource::Needed ? FilterType::Trade : FilterType::TradeCardIGive,
      source_.moduleType == EPickFor::Auction ? "Auction" : "Trade");
  list->Pick(Use(), [this](const Card& card) { return selected->Marked(card, Use()); });
  connect(selected, &SelectedCards::changed, list, &CardList::Refresh);
  list->Restart();
}

// A side that is seen again begins anew, in the same album; what is chosen stays.
void CardsTableView::OnActivated() {
  if (std::exchange(wasHidden_, false)) list->BeginAnew();
}

void CardsTableView::OnDeactivated() {
  if (!handler) return;
  wasHidden_ = true;
  const QStringList album = filterBody.attributes.albumNames;
  handler->ResetToDefault();
  filterBody = {};
  filterBody.attributes.sortOrder = 2;
  filterBody.attributes.albumNames = album;
  emit changed();
}

void CardsTableView::GetAlbums(Callback<const std::vector<Album>*> callback) {
  if (source_.from != CardSource::Partner) return BookmarkView::GetAlbums(callback);
  GameManager::GetInstance()->GetFriendAlbum(source_.friend_id, callback);
}

void CardsTableView::Fetch(const CardList::Page& page) {
  source_.from == CardSource::Needed ? FetchNeeded(page) : BookmarkView::Fetch(page);
}

void CardsTableView::Ask(FilterBody body, const CardList::Page& page) {
  body.attributes.from_trade = true;
  body.attributes.lock_type = QStringList{"trade", "auction", "contest", "bid"};
  const auto take = [=, this](bool success, const CardList::Cards& cards, bool isMore) {
    CardList::Cards offered;
    for (const Card& card : cards)
      if (auto free = Offerable(card, source_.trade_id)) offered.push_back(*free);
    // A page full of cards that are held isn't the end.
    if (offered.empty() && isMore) return Ask(body, {page.number + 1, page.last, page.Answer});
    page.Answer(success, offered, isMore);
  };
  APIHandler* api = APIHandler::GetInstance();
  if (source_.from == CardSource::Own) {
    const auto answer = [take](bool success, const QString&, CardList::Cards cards, bool isMore, bool) {
      for (Card& card : cards) card.haveIt = true;
      take(success, cards, isMore);
    };
    return api->GetAllUserCardMetas(body, page.number, {this, answer});
  }
  const auto answer = [take](bool success, const CardList::Cards& cards, const QString&, bool isMore, bool) {
    take(success, cards, isMore);
  };
  api->GetFriendAllCards(body, source_.friend_id, page.number, {this, answer});
}

void CardsTableView::FetchNeeded(const CardList::Page& page) {
  if (LacksFilter()) {
    if (list->Keyword().isEmpty()) return page.Answer(true, {}, false);
    Inform("INFORMATION", kNeedCardHint);
    return list->BeginAnew();
  }
  const FilterBodyAttributes& filter = filterBody.attributes;
  const auto* hub = TradeViewController::Get();
  CardBody body;
  body.attributes = {.keyword = list->Keyword(),
                     .teams = filter.teams,
                     .collections = {filter.collections},
                     .groups = filter.groups,
                     .sortBy = filter.sortBy,
                     .sortOrder = filter.sortOrder,
                     .usr_crds_cnt = hub ? hub->OwnedIn(filter.groups) : 0};
  const auto answer = [page](bool success, const std::vector<MetaCards>& needed, const QString&, bool isMore,
                             bool) {
    CardList::Cards cards;
    for (const MetaCards& card : needed) cards.push_back(CreateCardModelFromNeedCards(card));
    page.Answer(success, cards, isMore);
  };
  const QString after = page.last ? page.last->created_date_time : "0";
  APIHandler::GetInstance()->GetAllUserNeedCards(body, after, QString::number(page.number), {this, answer});
}

void CardsTableView::OnApplyFilter(const FilterBody& body) {
  source_.from == CardSource::Needed ? SmallHaveCardView::OnApplyFilter(body)
                                     : BookmarkView::OnApplyFilter(body);
  emit changed();
  if (LacksFilter()) Inform("INFORMATION", kNeedCardHint);
}

QQuickItem* CardsTableView::SlotAt(int place) const {
  for (QQuickItem* item : slotRow->childItems())
    if (auto* cell = qobject_cast<TradeMatchCardCell*>(item); cell && cell->place == place) return cell;
  return nullptr;
}

bool CardsTableView::CanSelectCell(TableViewCell*) {
  if (!selected->IsFull()) return true;
  if (source_.moduleType == EPickFor::Auction)
    Inform("MAXIMUM CARDS", "Only One Card Allowed Per Auction");
  else if (source_.isOpen)
    Inform("MAXIMUM CARDS", QString("YOU HAVE SELECTED %1 CARDS").arg(selected->Limit()));
  else
    Inform("INFORMATION", selected->Limit() < 2 ? "CARD ALREADY IN PLACE" : "CARDS ALREADY IN PLACE");
  return false;
}

// Without a cell, a copy is picked on a page that lies over both ends of a flight.
void CardsTableView::OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) {
  if (isCellSelected) {
    const int place = selected->PlaceOf(card);
    if (place < 0 || selected->At(place).isRestricted) return;
    return cell ? TakeOut(place) : selected->Remove(place);
  }
  const int place = selected->Add(card);
  if (auto* taken = qobject_cast<SmallCardCell*>(cell); taken && place >= 0)
    MoveCard(card, taken->face, SlotAt(place));
}

void CardsTableView::TakeOut(int place) {
  const SelectedCards::Place taken = selected->At(place);
  if (!taken.card) return;
  if (taken.isRestricted)
    return Inform(
        "INFORMATION",
        "THE FIRST NEED CARD WILL STAY LOCKED FOR THIS TRADE MATCH.\nYOU CAN ADD MORE CARDS FOR ANY "
        "ACTIVE TRADE UPON REVISE.");
  selected->Remove(place);
  if (SmallCardCell* cell = list->CellOf(*taken.card))
    MoveCard(*taken.card, SlotAt(place), cell->face, false);
}
