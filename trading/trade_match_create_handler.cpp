#include "trading/trade_match_create_handler.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/card_lists.h"
#include "engine/frames.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "trading/return_to_trade_hub.h"
#include "trading/trade_actions.h"
#include "trading/trade_confirm_popup_handler.h"
#include "trading/trade_match_select_matches.h"
#include "trading/trade_match_tutorial.h"
#include "trading/trade_view_controller.h"

TradeMatchCreateHandler* TradeMatchCreateHandler::Create(const SideSource& wants, const SideSource& gives) {
  auto* view = UIManager::Instance()->CreateSubScreen<TradeMatchCreateHandler>(
      "Prefabs/TradeMatch/TradeMatchCreateHandler");
  if (!view) return nullptr;
  view->wantSide->SetSource(wants);
  view->giveSide->SetSource(gives);
  return view;
}

void TradeMatchCreateHandler::OpenForMatch() {
  TradeMatchCreateHandler* view = Create({.from = SideSource::Needed}, {.from = SideSource::Own});
  if (!view) return;
  view->wantSide->selected->SetCards(1);
  view->TakePreselectedCards();
  view->ShowSide(false);
}

// Opens the screen for offering a trade to a friend. If a wanted card was preselected, first checks that the
// friend has a copy available to trade.
void TradeMatchCreateHandler::OpenForFriend(const QString& userId) {
  const auto* hub = TradeViewController::Get();
  if (!hub || !hub->tradeDetails || hub->tradeDetails->preferred_cards.empty())
    return OpenComposerFor(userId);
  constexpr int kMaxCopies = 200;
  const Card wanted = hub->tradeDetails->preferred_cards.front();
  const auto answered = [=](bool success, const std::vector<Card>& copies) {
    if (!success) return;
    const bool canTrade =
        std::ranges::any_of(copies, [](const Card& copy) { return !copy.lock_status && !copy.keep_safe; });
    canTrade ? OpenComposerFor(userId)
             : Inform("INFORMATION", QString("YOUR FRIEND CAN'T TRADE %1.\nTRY ANOTHER FRIEND.")
                                         .arg(wanted.Card_Full_Name().toUpper()));
  };
  APIHandler::GetInstance()->GetUserCardIDsFromMeta(UserCardMetaBody{{{wanted.card_meta_id}}}, userId,
                                                    kMaxCopies, WithScreenBlocked(hub, answered));
}

void TradeMatchCreateHandler::OpenComposerFor(const QString& userId) {
  TradeMatchCreateHandler* view =
      Create({.from = SideSource::Partner, .friend_id = userId}, {.from = SideSource::Own});
  if (!view) return;
  view->TakePreselectedCards();
  view->ShowSide(false);
}

// When countering a direct trade, the user can change only the cards they offer, not the cards they want.
void TradeMatchCreateHandler::OpenForUpdate(const TradeDetailsModel& trade) {
  const QString partner = PartnerOf(trade).user_id;
  TradeMatchCreateHandler* view =
      Create({.from = SideSource::Partner, .friend_id = partner, .trade_id = trade._id},
             {.from = SideSource::Own, .trade_id = trade._id});
  if (!view) return;
  view->response = trade;
  // Collectors don't accept an offer that has just been loaded, so reload it while the user revises it.
  Frames::Every(view, 60, [id = trade._id, bid = trade.bid_id] {
    APIHandler::GetInstance()->GetTradeDetails(id, bid, {});
  });
  if (!trade.bids.empty() && trade.TradeType() == ETradeType::direct)
    view->response->bid_id = trade.bids.front()._id;
  view->wantSide->selected->SetCards(TradeCards::kMaxCards, trade.preferred_cards, trade.first_card);
  view->giveSide->selected->SetCards(TradeCards::kMaxCards, trade.offered_cards, trade.first_card);
  const bool isWantFixed = trade.TradeType() == ETradeType::direct && !trade.IsMyTrade(Me().user_id);
  view->cardWantTab->setVisible(!isWantFixed);
  if (isWantFixed) view->wantedCards->SetData(trade.preferred_cards);
  view->ShowSide(isWantFixed);
}

void TradeMatchCreateHandler::OnFirstActive() {
  if (!response) ShowTradeMatchTutorial(this);
}

TradeComposer::Icon TradeMatchCreateHandler::CentralIcon() const {
  using enum OpenTradeCentralAnimationHandler::Icon;
  const bool wants = wantSide->selected->Count(), gives = giveSide->selected->Count();
  if (!IsGiving()) return wants ? RightArrow : Quarv;
  return !gives ? Quarv : wants ? CheckMark : LeftArrow;
}

void TradeMatchCreateHandler::OnTradeCreateButtonAction() {
  const TradeMatchCardsDetail cards{wantSide->selected->Cards(), giveSide->selected->Cards(), drivenFrom,
                                    comment};
  response              ? ConfirmUpdate(cards)
  : Partner().isEmpty() ? CallTradeMatchListAPI(cards)
                        : OnTradeCreateAction(cards);
}

// Opens the confirmation dialog for a direct trade with the selected friend, or for an open trade if there is
// none.
void TradeMatchCreateHandler::OnTradeCreateAction(const TradeMatchCardsDetail& cards) {
  TradeConfirmPopupHandler::OpenForTrade(Partner(), cards);
}

// Searches for users who have the wanted card. Searching for the same card again loads the next page of
// users, if there is one.
void TradeMatchCreateHandler::CallTradeMatchListAPI(const TradeMatchCardsDetail& cards) {
  TradeMatchBody body;
  body.attributes.card_meta_id = cards.cardsCreatorWant.front().card_meta_id;
  if (std::exchange(searchedCard, body.attributes.card_meta_id) != body.attributes.card_meta_id) {
    prevtTradeMatchList.clear();
    tradeMatchesListPage = 0;
  }
  const auto found = [=, this](bool success, const std::vector<TradeMatchData>& users, bool timedOut) {
    if (timedOut)
      return OfferReload(NetworkProblem::Slow, {this, [=, this] { CallTradeMatchListAPI(cards); }});
    if (!success) return;
    MergeMatches(users);
    prevtTradeMatchList.empty() ? OpenTradeConfirmation(cards)
                                : TradeMatchSelectMatches::Open(cards, prevtTradeMatchList);
  };
  APIHandler::GetInstance()->GetTradeMatchesList(body, tradeMatchesListPage, WithScreenBlocked(this, found));
}

// Replaces the matches with a newly loaded page of users. If a later page isn't full, its users are added
// instead, and only the latest ten matches are kept. The next search then loads that page again, because it
// may have more users by then.
void TradeMatchCreateHandler::MergeMatches(const std::vector<TradeMatchData>& users) {
  constexpr size_t kPage = 10;
  auto& matches = prevtTradeMatchList;
  if (!users.empty() && (matches.empty() || users.size() == kPage)) {
    matches = users;
    ++tradeMatchesListPage;
    return;
  }
  for (const TradeMatchData& user : users) {
    std::erase_if(matches, [&](const TradeMatchData& match) { return match.u_id == user.u_id; });
    matches.push_back(user);
  }
  if (matches.size() > kPage) matches.erase(matches.begin(), matches.end() - kPage);
}

// No match found: asks whether to offer the trade to everyone.
void TradeMatchCreateHandler::OpenTradeConfirmation(const TradeMatchCardsDetail& cards) {
  const auto answered = [=, this](bool isConfirmed) {
    if (isConfirmed) return OnTradeCreateAction(cards);
    AnalyticsManager::FireAnalyticsEvent("CreateTrade",
                                         {{"TradeType", "Open"}, {"From", drivenFrom}, {"Status", "Cancel"}});
  };
  UIManager::Instance()->alertViewController->CreateAlert("NO MATCH FOUND", "POST IT AS AN OPEN TRADE?",
                                                          AlertType::Confirmation, {"EDIT TRADE", "CONTINUE"},
                                                          {this, answered});
}

void TradeMatchCreateHandler::ConfirmUpdate(const TradeMatchCardsDetail& cards) {
  const BaseUserDetails& partner = PartnerOf(*response);
  const TradeMatchData user{.u_id = partner.user_id,
                            .user_profile_img = partner.profile_picture,
                            .user_full_name = partner.nick_name};
  TradeMatchConfirmation::Open({user}, cards, TradeMatchConfirmation::WithoutComment,
                               {this, [=, this] { CallUpdateAPI(cards); }});
}

void TradeMatchCreateHandler::CallUpdateAPI(const TradeMatchCardsDetail& cards) {
  const bool isDirect = response->TradeType() == ETradeType::direct;
  UpdateTradeBody body;
  body.attributes = {.offered_cards = CardsListExtensions::GetCardIds(cards.cardsCreatorGive),
                     .preferred_cards = isDirect
                                            ? CardsListExtensions::GetCardIds(cards.cardsCreatorWant)
                                            : CardsListExtensions::GetCardMetaIds(cards.cardsCreatorWant),
                     .trade_id = response->_id,
                     .bid_id = response->bid_id};
  const auto updated = [this](bool success) {
    if (success) EndUpdate();
  };
  APIHandler::GetInstance()->UpdateTrade(body, isDirect, WithScreenBlocked(this, updated));
}

void TradeMatchCreateHandler::EndUpdate() {
  Inform("INFORMATION", response->IsMyTrade(Me().user_id) ? "YOUR TRADE OFFER HAS BEEN REVISED!"
                                                          : "YOUR COUNTER OFFER HAS BEEN SENT!");
  const QVariantMap result{{"TradeId", response->_id}, {"TradeType", "Match"}, {"Action", "Counter"}};
  AnalyticsManager::FireAnalyticsEvent("RespondToTrade", result);
  ReturnToTradeHub(result);
}
