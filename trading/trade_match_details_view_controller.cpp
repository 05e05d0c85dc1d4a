#include "trading/trade_match_details_view_controller.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/all_trades_view.h"
#include "trading/trade_change.h"

void TradeMatchDetailsViewController::Open(const TradeDetailsModel& trade, AllTradesView* list) {
  auto* view = UIManager::Instance()->CreateSubScreen<TradeMatchDetailsViewController>(
      "Prefabs/TradeMatch/TradeMatch_DetailsPanel");
  if (!view) return;
  view->tradeDetails = trade;
  view->list = list;
  view->SetView();
  if (view->Offers() && !view->IsCompleted()) view->ShowOfferHint();
}

void TradeMatchDetailsViewController::OnCreated() {
  mTradeMatchCell = Templates::Create<TradeMatchTradeCell>("Prefabs/Trade/TradeRow", tradeCellPlace);
  FillParent(mTradeMatchCell, tradeCellPlace);
  connect(offersScrollRef, &ScrollView::isMovingChanged, tutorialHand, &PointingHand::Hide);
  cells.Show(offersScrollRef, [this](OfferCell* cell, BidUserDetails& bid) {
    const auto place = std::ranges::find(tradeDetails.bids, bid._id, &BidUserDetails::_id);
    cell->isForMe = IsMyTrade();
    cell->Load(bid, int(place - tradeDetails.bids.begin()), HasSelection(), this);
  });
}

bool TradeMatchDetailsViewController::IsMyTrade() const { return tradeDetails.IsMyTrade(Me().user_id); }

// Returns whether the trade is completed. If the user has made an offer, only that offer's state counts,
// because someone else's offer may have been accepted.
bool TradeMatchDetailsViewController::IsCompleted() const {
  const BidUserDetails* ownBid = tradeDetails.MyBidDetails(Me().user_id);
  return (ownBid ? ownBid->TradeState(tradeDetails.RemainingTime()) : tradeDetails.TradeState()) ==
         ETradeState::successful;
}

bool TradeMatchDetailsViewController::IsOfferOpen() const {
  if (!offeredUser) return false;
  const ETradeState state = offeredUser->TradeState(tradeDetails.RemainingTime());
  return state == ETradeState::pending || state == ETradeState::waiting;
}

// Returns the cards that the user got in the completed trade. The server lists the cards of a trade match
// from the user's point of view, but those of an open or direct trade from its creator's.
std::vector<Card> TradeMatchDetailsViewController::ReceivedCards() const {
  if (tradeDetails.TradeType() == ETradeType::TradeMatch) return tradeDetails.preferred_cards;
  if (!IsMyTrade()) return tradeDetails.offered_cards;
  const BidUserDetails* accepted = tradeDetails.MyBidDetails(tradeDetails.accepted_bid_user_id);
  return accepted ? accepted->proposed_cards : std::vector<Card>();
}

void TradeMatchDetailsViewController::SetView() {
  SelectOffer({});
  if (!IsCompleted()) return;
  const BaseUserDetails& partner = PartnerOf(tradeDetails);
  playerProfile->Load(partner.profile_picture, partner.nick_name);
  playerName = mTradeMatchCell->mPlayerName;
  tradeType = mTradeMatchCell->mTradeType;
  newCardContent->SetReceived(ReceivedCards());
  emit changed();
}

// Selects an offer: shows its cards in the trade, and hides the other offers. If `bid` is empty, shows all
// offers again.
void TradeMatchDetailsViewController::SelectOffer(std::optional<BidUserDetails> bid) {
  offeredUser = std::move(bid);
  cells.items = offeredUser ? std::vector{*offeredUser} : tradeDetails.bids;
  cells.Refresh();
  if (offeredUser)
    mTradeMatchCell->sides->ShowBid(offeredUser->proposed_cards);
  else
    mTradeMatchCell->SetData(tradeDetails, nullptr);
  emit changed();
}

// The first time the user sees a trade with offers, points at the first offer after a short delay, which
// gives the list time to load.
void TradeMatchDetailsViewController::ShowOfferHint() {
  constexpr auto kSeen = "OfferCellTutorial";
  if (Preferences::Has(kSeen)) return;
  Preferences::Set(kSeen, 1);
  Frames::After(this, 0.6, [this] {
    const auto* first = qobject_cast<OfferCell*>(offersScrollRef->CellAt(0));
    if (first && !HasSelection()) tutorialHand->PointAt(first->button, "TAP AN OFFER TO SEE ITS CARDS");
  });
}

bool TradeMatchDetailsViewController::CanSelectCell(TableViewCell*) {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) game->CreateOnboardingAlert();
  return game->IsRegisteredUser();
}

void TradeMatchDetailsViewController::OnSelectCell(TableViewCell* cell, const Card&, bool isSelected) {
  tutorialHand->Hide();
  isSelected ? SelectOffer(static_cast<OfferCell*>(cell)->BidUser()) : SelectOffer({});
}

// Reloads the trade after the server has refused a request, because the other user has probably changed it.
void TradeMatchDetailsViewController::ReloadTrade() {
  const auto reloaded = [this](bool success, const TradeDetailsModel& trade) {
    if (!success) return;
    tradeDetails = trade;
    SetView();
  };
  APIHandler::GetInstance()->GetTradeDetails(tradeDetails._id, {}, WithScreenBlocked(this, reloaded));
  if (list) list->Refresh(tradeDetails, AllTradesView::Reload);
}

void TradeMatchDetailsViewController::OnAcceptAction() {
  if (!CanAnswer()) return;  // the button is on its way out
  const auto accepted = [this, bidder = offeredUser->user_info.user_id] {
    ReportAnswer(tradeDetails, "Accept", "Accepted", {{"Count_Bids", tradeDetails.bids_count}});
    tradeDetails.status = "successful";
    tradeDetails.accepted_bid_user_id = bidder;
    for (BidUserDetails& bid : tradeDetails.bids)
      UpdateCopyCounts(bid.proposed_cards, tradeDetails.offered_cards);
    if (list) list->Refresh(tradeDetails, AllTradesView::ShowCompleted);
    mTradeMatchCell->sides->Swap(this, [this] { SetView(); });
  };
  ConfirmAndSend("ACCEPT OFFER",
                 AcceptOffer(tradeDetails._id, offeredUser->_id, {}, offeredUser->revise_count),
                 {this, accepted}, {this, [this] { ReloadTrade(); }});
}

void TradeMatchDetailsViewController::OnRejectAction() {
  if (!CanAnswer()) return;
  const auto declined = [this, id = offeredUser->_id] {
    for (BidUserDetails& bid : tradeDetails.bids)
      if (bid._id == id) bid.status = "rejected";
    SelectOffer({});
  };
  ConfirmAndSend("DECLINE OFFER", DeclineOffer(tradeDetails._id, offeredUser->_id), {this, declined},
                 {this, [this] { ReloadTrade(); }});
}

void TradeMatchDetailsViewController::OnRejectTradeAction() {
  const auto deleted = [this, id = offeredUser->_id] {
    ReportAnswer(tradeDetails, "DeleteBid");
    std::erase_if(tradeDetails.bids, [&](const BidUserDetails& bid) { return bid._id == id; });
    tradeDetails.bids_count = Offers();
    SetView();
    if (list) list->Refresh(tradeDetails, AllTradesView::ShowActive);
  };
  ConfirmAndSend("DELETE BID", DeleteBid(tradeDetails._id, offeredUser->_id), {this, deleted},
                 {this, [this] { ReloadTrade(); }});
}
