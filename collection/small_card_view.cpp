#include "collection/small_card_view.h"

#include "api/api_handler.h"
#include "api/models/card_lists.h"
#include "collection/distinct.h"
#include "collection/own_cards.h"
#include "shell/navigation/leave.h"

// The loading progress of missing and owned cards, which are loaded with separate requests.
struct SmallCardView::LoadingState {
  QString lastNeeded = "0";
  bool isNeedPageOver = false, isHavePageOver = false;
};

void SmallCardView::SetData(const NewGroup& subCollection) {
  group = subCollection;
  list->SetFetch([this](const CardList::Page& page) { Fetch(page); });
}

// Requests the missing and the owned cards in parallel, and combines the replies into one page.
void SmallCardView::Fetch(const CardList::Page& page) {
  if (!page.number) loadingState = std::make_shared<LoadingState>(LoadingState{.isHavePageOver = !showsAll});
  struct PendingPage {
    LoadingState state;
    CardList::Cards need, have;
    int awaited;
  };
  const int awaited = !loadingState->isNeedPageOver + !loadingState->isHavePageOver;
  const auto pending = std::make_shared<PendingPage>(PendingPage{.state = *loadingState, .awaited = awaited});
  const auto onReply = [=, this, state = loadingState](bool success) {
    if (!success) return page.Answer(false, {}, false);
    if (--pending->awaited) return;
    *state = pending->state;
    CardList::Cards &first = page.number ? pending->need : pending->have,
                    &second = page.number ? pending->have : pending->need;
    // There is no BUY PACK tile if the user already has all cards.
    const bool hasTile =
        !page.number && (!pending->need.empty() || !list->Keyword().isEmpty() || IsUserInTutorial());
    if (hasTile) first.insert(first.begin(), BuyPackTile());
    first.insert(first.end(), second.begin(), second.end());
    page.Answer(true, first, !state->isNeedPageOver || !state->isHavePageOver);
  };

  if (!loadingState->isNeedPageOver) {
    const auto answered = [=](bool success, const CardList::Cards& cards, bool isMore) {
      pending->need = cards;
      pending->state.isNeedPageOver = !isMore;
      if (!cards.empty()) pending->state.lastNeeded = cards.back().created_date_time;
      onReply(success);
    };
    FetchNeeded(loadingState->lastNeeded, {this, answered});
  }
  if (!loadingState->isHavePageOver) {
    const auto answered = [=](bool success, const CardList::Cards& cards, bool isMore) {
      pending->have = cards;
      pending->state.isHavePageOver = !isMore;
      onReply(success);
    };
    FilterBody filter;
    filter.attributes = {
        .collections = group.collection_id, .groups = {group._id}, .sortOrder = 0, .usr_crds_cnt = 1};
    GetOwnCards(filter, page.number, {this, answered});
  }
}

// Also loads the wishlist, to mark the cards on it. If that fails, shows the cards without marks.
void SmallCardView::FetchNeeded(const QString& after, Callback<bool, const CardList::Cards&, bool> callback) {
  CardBody body;
  body.attributes = {.keyword = list->Keyword(),
                     .collections = {group.collection_id},
                     .groups = {group._id},
                     .sortBy = 2,
                     .sortOrder = 1,
                     .usr_crds_cnt = 1};
  const auto mark = [=, this](bool success, const std::vector<MetaCards>& needed, const QString&,
                              bool isMore) {
    if (!success) return callback(false, {}, false);
    CardList::Cards cards;
    for (const MetaCards& card : needed) cards.push_back(CreateCardModelFromNeedCards(card));
    const auto answer = [=](bool, const CardList::Cards& wishes) mutable {
      for (Card& card : cards) card.wishIt |= IsAmong(wishes, card, DistinctCardComparer);
      callback(true, cards, isMore);
    };
    APIHandler::GetInstance()->GetAllWishlistCard(1, "", {this, answer});
  };
  APIHandler::GetInstance()->GetAllUserNeedCards(body, after, "0", {this, mark});
}

Card SmallCardView::BuyPackTile() const {
  Card tile;
  tile.isDummy = true;
  tile.card_name = "BUY PACK";
  tile.group_id = group._id;
  tile.collection_id = group.collection_id;
  return tile;
}
