#include "gameserver/trading.h"

#include <set>

#include "api/models/trade_requests.h"
#include "gameserver/activities.h"
#include "gameserver/collection.h"
#include "gameserver/social.h"

namespace {

constexpr int kMaxPartners = 5;
constexpr qint64 kMaxTradeHours = 72;

constexpr char kTradeTables[] = R"(
  create table if not exists trade (
    id integer primary key autoincrement, type text, user integer, message text, gives text, wants text,
    created integer, updated integer, expires integer, status text default 'running', winner integer);
  create index if not exists trade_status on trade (status, type);
  create index if not exists trade_user on trade (user);
  create table if not exists offer (
    id integer primary key autoincrement, trade integer, user integer, gives text, takes text, turn integer,
    updated integer, status text default 'running', revisions integer default 0,
    haggled integer default 0, unseen integer default 0, opened integer default 0, unique (trade, user));
  create index if not exists offer_user on offer (user);
  create index if not exists offer_status on offer (status, turn);
  create table if not exists proposal (user integer primary key, due integer);
)";

}  // namespace

Trade FindTrade(ServerCall& call, qint64 id) {
  const auto trade = call.db.Find<Trade>("select * from trade where id = ?", {id});
  if (!trade) Refuse("This trade no longer exists.", 404);
  return *trade;
}

namespace {

// Returns one of a trade's offers. Rejects the request unless the trade or the offer is the user's own.
Offer FindTradeOffer(ServerCall& call, const Trade& trade, qint64 id) {
  const auto offer = call.db.Find<Offer>("select * from offer where id = ? and trade = ?", {id, trade.id});
  if (!offer) Refuse("This offer no longer exists.", 404);
  if (trade.user != call.user && offer->user != call.user) Refuse("This offer isn't yours.", 403);
  return *offer;
}

// Return the trade and the offer whose IDs are in the request's URL.
Trade RequestedTrade(ServerCall& call) { return FindTrade(call, call.PathParameter("trade").toLongLong()); }
Offer RequestedOffer(ServerCall& call, const Trade& trade) {
  return FindTradeOffer(call, trade, call.PathParameter("bid").toLongLong());
}

void CheckTradeRunning(const Trade& trade) {
  if (!trade.IsRunning()) Refuse("This trade is closed.");
}

// Returns whether a card in an offer is a design, which means that any copy of it will do.
bool IsDesign(ServerCall& call, int card) {
  return call.db.Number("select count(*) from design where card_meta_id = ? || ''", {card});
}

// ---- Cards that users give away

// Matches the copies that user ?2 can give away for the requested copy ?1, or for any copy if ?1 is a design.
// A numbered copy can't be replaced with another one. ?3 lists copies that the user already gives away.
constexpr char kCanBeGiven[] =
    R"(user = ?2 and card_meta_id = coalesce((select card_meta_id from copy where id = ?1), ?1 || '')
         and (id = ?1 or card_meta_id = ?1 || ''
              or (select card_limit from design d where d.card_meta_id = copy.card_meta_id) = '99999')
         and id not in (select value from json_each(?3)))";

// Returns the copy that a user would give away for a requested one, or for any copy if `requested` is a
// design: the requested copy if it's free, otherwise another free copy of the same design. Returns 0 if there
// is none. `chosen` lists copies that the user already gives away. Copies that are locked for `trade` count
// as free.
int FreeCopy(ServerCall& call, int requested, int user, const CardIdList& chosen, qint64 trade = 0) {
  // Copies in a user's showcase have to be requested explicitly. Collectors keep all their best cards there,
  // so they give them away, too.
  static const std::string sql = "select id from copy where " + std::string(kCanBeGiven) +
                                 R"( and not vault
           and (locked_under is null or locked_under in ('trade', 'bid') and locked_by = ?4 || '')
           and (id = ?1 or not showcase or user in collector)
         order by id <> ?1, showcase, id desc limit 1)";
  return int(call.db.Number(sql.c_str(), {requested, user, chosen, trade}));
}

// Rejects the request because FreeCopy() found no copy, and tells the calling user why.
[[noreturn]] void RefuseMissingCopy(ServerCall& call, int requested, int user, const CardIdList& chosen) {
  const QString name = call.db.Text(
      R"(select card_name from design
           where card_meta_id = coalesce((select card_meta_id from copy where id = ?1), ?1 || ''))",
      {requested});
  if (user != call.user) Refuse(name + " is no longer available.");
  // If the user has several copies, names the reason that is the easiest to change.
  static const std::string sql = "select vault, locked_under from copy where " + std::string(kCanBeGiven) +
                                 " order by locked_under is not null, vault limit 1";
  const Json copy = call.db.Row(sql.c_str(), {requested, user, chosen});
  if (copy.is_null()) Refuse("You don't have that " + name + " card anymore.");
  const QString lock = Text(copy, "locked_under");
  if (lock == "contest") Refuse(name + " is playing in a contest.");
  if (!lock.isEmpty()) Refuse(name + " is in another trade or in an auction.");
  if (Number(copy, "vault")) Refuse(name + " is in your vault.");
  Refuse(name + " is in your showcase. To trade this card, take it out first.");
}

// Returns the copies that a user gives away for the requested cards. Rejects the request if there aren't
// enough free copies.
CardIdList FreeCopies(ServerCall& call, const CardIdList& cards, int user) {
  CardIdList copies;
  for (int requested : cards) {
    const int copy = FreeCopy(call, requested, user, copies);
    if (!copy) RefuseMissingCopy(call, requested, user, copies);
    copies << copy;
  }
  return copies;
}

// Returns an offer as the app should show it: if the user who has to answer can't give a requested copy
// anymore, the offer contains the copy that they would give instead.
Offer WithFreeCopies(ServerCall& call, const Trade& trade, Offer offer) {
  if (trade.IsOpen() || !offer.IsRunning()) return offer;
  CardIdList& cards = offer.turn == offer.user ? offer.gives : offer.takes;
  CardIdList copies;
  for (int card : cards) {
    const int copy = IsDesign(call, card) ? 0 : FreeCopy(call, card, offer.turn, copies, trade.id);
    copies << (copy ? copy : card);
  }
  cards = copies;
  return offer;
}

// ---- Replies for the app

Json TraderInfo(ServerCall& call, int id) {
  return call.db.Row(
      R"(select id || '' as user_id, nick_name, profile_picture, (select count(*) from copy where user =
           u.id) as cards_count, json_object('level', level) as "scores[]"
           from user u where id = ?)",
      {id});
}

// Records that the user has seen the current version of an offer they have to answer.
void NoteOfferSeen(ServerCall& call, const Offer& offer) {
  if (offer.unseen && offer.turn == call.user)
    call.db.Run("update offer set unseen = 0 where id = ?", {offer.id});
}

Json ShowOffer(ServerCall& call, const Offer& offer) {
  NoteOfferSeen(call, offer);
  return {{"_id", QString::number(offer.id)},
          {"trade_id", QString::number(offer.trade)},
          {"status", offer.IsRunning() ? QString("waiting") : offer.status},
          {"user_info", TraderInfo(call, offer.user)},
          {"preferedCards", CardsOnOffer(call, offer.takes)},
          {"proposed_cards", CardsOnOffer(call, offer.gives)},
          {"revise_count", offer.revisions}};
}

// If it's the user's turn to answer a collector's counteroffer, returns the IDs of the cards that it asks for
// in addition. They are the last ones in the list of cards that the user would give.
Json AddedCards(ServerCall& call, const Offer& offer) {
  Json added = Json::array();
  if (!offer.IsRunning() || offer.turn != call.user) return added;
  const CardIdList& gives = offer.user == call.user ? offer.gives : offer.takes;
  for (int card : gives.last(qMin<qsizetype>(gives.size(), offer.haggled)))
    added.push_back(std::to_string(card));
  return added;
}

// Returns the status of a trade for the app. "pending" means that the trade's owner (the user who created it)
// is waiting for an answer, and "waiting" that the owner has to answer.
QString StatusOf(const Trade& trade, const std::optional<Offer>& offer, qint64 bids) {
  if (offer && !offer->IsRunning()) return offer->status;
  if (!trade.IsRunning()) return trade.status;
  const bool answered = offer ? offer->turn == trade.user : bids > 0;
  return answered ? "waiting" : "pending";
}

struct TradedCards {
  CardIdList offered, preferred;
};

// Returns the cards of a trade as the calling user sees them: the trade's owner gives the "offered" cards and
// gets the "preferred" ones. `offer` is the proposal to show, unless it's an open trade.
TradedCards CardsToShow(ServerCall& call, const Trade& trade, const std::optional<Offer>& offer,
                        bool isDetails) {
  const int owner = trade.user, winner = trade.winner;
  if (trade.IsOpen()) {
    if (!winner || (call.user != owner && call.user != winner)) return {trade.gives, trade.wants};
    // After an open trade succeeds, both users see the cards that the owner got, not the ones that the owner
    // had asked for.
    const auto accepted =
        call.db.Find<Offer>("select * from offer where trade = ? and status = 'successful'", {trade.id});
    return {trade.gives, accepted->gives};
  }
  // For the partner, it's the other way around, except in the details of a successful direct trade.
  const bool isResult = isDetails && trade.type == "direct" && offer->status == "successful";
  if (call.user == owner || isResult) return {offer->takes, offer->gives};
  return {offer->gives, offer->takes};
}

// Returns a trade as the calling user sees it. `offer` is the bid or proposal to show with it. It can be null
// for an open trade, on which anybody can bid.
Json ShowTrade(ServerCall& call, const Trade& trade, std::optional<Offer> offer, bool withBids = false) {
  if (offer) offer = WithFreeCopies(call, trade, *offer);
  const bool isOpen = trade.IsOpen();
  const std::vector<Offer> bids =
      isOpen ? call.db.All<Offer>("select * from offer where trade = ? order by id", {trade.id})
             : std::vector{offer.value()};
  const qint64 count = isOpen || offer->turn == trade.user ? qint64(bids.size()) : 0;

  const TradedCards cards = CardsToShow(call, trade, offer, withBids);
  Json shown = {{"_id", std::to_string(trade.id)},
                {"type", trade.type},
                {"created_at", trade.created},
                {"updated_at", qMax(trade.updated, offer ? offer->updated : 0)},
                {"expires_at", trade.expires},
                {"status", StatusOf(trade, offer, count)},
                {"user_info", TraderInfo(call, trade.user)},
                {"bids_count", count},
                {"placed_bid", call.db.Number(R"(select count(*) from offer where trade = ?
           and user = ? and status = 'running')",
                                              {trade.id, call.user}) > 0 &&
                                   isOpen},
                {"offered_cards", CardsOnOffer(call, cards.offered)},
                {"preferred_cards", CardsOnOffer(call, cards.preferred)},
                {"accepted_bid_user_id", trade.winner ? QString::number(trade.winner) : ""},
                {"trade_message", trade.message}};
  shown["offered_cards_count"] = shown["offered_cards"].size();
  if (withBids) {
    shown["bids"] = Json::array();
    for (const Offer& bid : bids) shown["bids"].push_back(ShowOffer(call, bid));
  }
  if (offer) {
    NoteOfferSeen(call, *offer);
    shown["bid_id"] = QString::number(offer->id);
    shown["accept_owner"] = QString::number(offer->turn);
    shown["revise_count"] = offer->revisions;
    shown["added_cards"] = AddedCards(call, *offer);
    Json& partner = shown["friend_details"] = TraderInfo(call, offer->user);
    partner["_id"] = shown["bid_id"];
    partner["trade_id"] = shown["_id"];
    partner["status"] = shown["status"];
  }
  // The wanted card that led to the match. The user can't remove it from the trade.
  if (trade.type == "matching") shown["first_card"] = std::to_string(trade.wants[0]);
  return shown;
}

// ---- Cards

// Returns a list of up to nine cards from the request's body. The list can contain the same design more than
// once, but not the same copy.
CardIdList CardList(ServerCall& call, const char* key) {
  CardIdList ids;
  for (const QString& name : Texts(call.Attributes(), key)) {
    const int id = name.toInt();
    if (IsDesign(call, id) || !ids.contains(id)) ids << id;
  }
  if (ids.size() > kMaxCardsPerSide) Refuse("Trades are limited to 9 cards per side.");
  return ids;
}

// Rejects the request unless the user with the ID `owner` has all of the wanted cards, and enough copies of
// each. If `owner` is 0, the cards only have to exist.
void CheckWanted(ServerCall& call, const CardIdList& ids, int owner) {
  if (call.db.Number(
          R"(select count(*) from json_each(?1) group by value having count(*) >
               (select count(*) from copy where user = ?2 and (id = value or card_meta_id = value || ''))
               and not (?2 = 0 and exists (select 1 from design where card_meta_id = value || '')))",
          {ids, owner})) {
    Refuse("One of the cards you want isn't available.", 404);
  }
}

void ReleaseCards(ServerCall& call, const Trade& trade) {
  for (const char* kind : {"trade", "bid"}) UnlockCards(call, kind, QString::number(trade.id));
}

}  // namespace

void LockProposedCards(ServerCall& call, qint64 id) {
  const Trade trade = FindTrade(call, id);
  ReleaseCards(call, trade);
  if (!trade.IsRunning()) return;
  std::set<int> ownerCards;
  if (trade.IsOpen()) ownerCards.insert(trade.gives.begin(), trade.gives.end());
  for (const Offer& offer :
       call.db.All<Offer>("select * from offer where trade = ? and status = 'running'", {id})) {
    if (offer.turn == trade.user) {
      for (int copy : offer.gives) LockCard(call, copy, offer.user, "bid", QString::number(id));
    } else {
      ownerCards.insert(offer.takes.begin(), offer.takes.end());
    }
  }
  for (int copy : ownerCards) LockCard(call, copy, trade.user, "trade", QString::number(id));
}

namespace {

// Gives cards to another user, and returns the copies that were chosen.
CardIdList TransferCards(ServerCall& call, const CardIdList& cards, int from, int to) {
  const CardIdList copies = FreeCopies(call, cards, from);
  for (int copy : copies) TransferCard(call, copy, to);
  return copies;
}

// ---- Requests

// Returns the name of an event for quests and notifications, such as "direct_trade_success".
QString TradeEvent(const Trade& trade, const char* what) {
  return (trade.type == "matching" ? "trade_match" : trade.type + "_trade") + '_' + what;
}

void NotifyTrader(ServerCall& call, int user, const Trade& trade, const QString& event, const QString& what) {
  Notify(call, user, NickName(call, call.user) + ' ' + what,
         {{"t", event}, {"tradeId", QString::number(trade.id)}});
}

void CheckNotBlocked(ServerCall& call, int other) {
  if (IsBlocked(call, other)) Refuse("You can't trade with this collector.", 403);
}

QList<int> Partners(ServerCall& call, const QString& type, const Json& request) {
  QList<int> partners;
  if (type == "direct") partners << int(Number(request, "friend_id"));
  if (type == "matching") {
    for (const QString& id : Texts(request, "selected_bid_users")) partners << id.toInt();
    if (partners.isEmpty() || partners.size() > kMaxPartners) Refuse("Pick 1 to 5 collectors.");
  }
  for (int partner : partners) {
    if (partner == call.user || partners.count(partner) > 1 ||
        !call.db.Number("select count(*) from user where id = ? and active", {partner})) {
      Refuse("Collector not found.", 404);
    }
    CheckNotBlocked(call, partner);
  }
  return partners;
}

}  // namespace

Reply CreateTrade(ServerCall& call) {
  const Json& request = call.Attributes();
  const QString type = Text(request, "trade_type");
  const CardIdList gives = CardList(call, "offered_cards"), wants = CardList(call, "preferred_cards");
  if (type != "open" && type != "direct" && type != "matching") Refuse("This kind of trade doesn't exist.");
  if (gives.isEmpty()) Refuse("Pick at least one card to give.");
  if (wants.isEmpty() && type != "open") Refuse("Pick at least one card you want.");
  if (Text(request, "trade_message").size() > kLongestTradeMessage) Refuse("Your comment is too long.");
  const QList<int> partners = Partners(call, type, request);
  const qint64 hours = qMin(Number(request, "expiry_time"), kMaxTradeHours);
  call.db.Run(
      R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
           values (?, ?, ?, ?, ?, ?, ?, ?))",
      {type, call.user, Text(request, "trade_message"), gives, wants, call.now, call.now,
       call.now + 3600 * (hours > 0 ? hours : kDefaultTradeHours)});
  const Trade trade = FindTrade(call, call.db.LastId());
  if (type != "direct") CheckWanted(call, wants, 0);
  for (int partner : partners) {
    if (type == "direct") CheckWanted(call, wants, partner);
    call.db.Run("insert into offer (trade, user, gives, takes, turn, updated) values (?, ?, ?, ?, ?, ?)",
                {trade.id, partner, wants, gives, partner, call.now});
    NotifyTrader(call, partner, trade, type == "direct" ? "direct_trade_request" : "trade_match",
                 "offered you a trade.");
  }
  LockProposedCards(call, trade.id);
  RecordActivity(call, call.user, TradeEvent(trade, "participate"));
  return ShowTrade(call, trade, call.db.Find<Offer>("select * from offer where trade = ?", {trade.id}));
}

Reply ChangeTrade(ServerCall& call, const QString& news) {
  const Json& request = call.Attributes();
  const Trade trade = FindTrade(call, Number(request, "trade_id"));
  const Offer offer = FindTradeOffer(call, trade, Number(request, "bid_id"));
  if (trade.IsOpen()) Refuse("You can't change an open trade.");
  const bool isOwner = trade.user == call.user;
  const int other = isOwner ? offer.user : trade.user;
  CheckNotBlocked(call, other);
  // After declining a direct trade, the partner can still make a counteroffer.
  const bool isReopened =
      trade.type == "direct" && offer.status == "rejected" && !isOwner && trade.expires > call.now;
  if (!isReopened && !offer.IsRunning()) Refuse("This trade is closed.");
  CardIdList gives = CardList(call, "offered_cards");
  const CardIdList wants = CardList(call, "preferred_cards");
  if (gives.isEmpty() || wants.isEmpty()) Refuse("Pick at least one card for each side.");
  CheckWanted(call, wants, other);
  // Unlock the trade's current cards before checking the new offer, because it may include them again.
  ReleaseCards(call, trade);
  gives = FreeCopies(call, gives, call.user);
  call.db.Run("update trade set status = 'running' where id = ?", {trade.id});
  call.db.Run(
      R"(update offer set gives = ?, takes = ?, turn = ?, updated = ?, status = 'running', unseen = 1,
           revisions = revisions + 1 where id = ?)",
      {isOwner ? wants : gives, isOwner ? gives : wants, other, call.now, offer.id});
  LockProposedCards(call, trade.id);
  const bool isDirect = trade.type == "direct";
  if (isOwner) {
    NotifyTrader(call, other, trade, isDirect ? "direct_trade_revise" : "trade_revise",
                 news.isEmpty() ? "updated the trade." : news);
  } else {
    NotifyTrader(call, other, trade, isDirect ? "direct_trade_counter" : "trade_couter",
                 news.isEmpty() ? "made you a counteroffer." : news);
  }
  return ShowTrade(call, FindTrade(call, trade.id), FindTradeOffer(call, trade, offer.id));
}

Reply BidOnTrade(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  CheckTradeRunning(trade);
  if (!trade.IsOpen()) Refuse("This trade isn't open for bids.", 403);
  if (trade.user == call.user) Refuse("You can't bid on your own trade.");
  CheckNotBlocked(call, trade.user);
  const CardIdList gives = CardList(call, "proposed_cards");
  if (gives.isEmpty()) Refuse("Pick at least one card to give.");
  if (!call.db.Run(
          R"(insert into offer (trade, user, gives, takes, turn, updated)
               values (?1, ?2, ?3, ?4, ?5, ?6) on conflict do update
               set gives = ?3, updated = ?6, status = 'running', unseen = 1, revisions = revisions + 1
               where status = 'rejected')",
          {trade.id, call.user, gives, trade.gives, trade.user, call.now})) {
    Refuse("You've already placed a bid.");
  }
  LockProposedCards(call, trade.id);
  RecordActivity(call, call.user, TradeEvent(trade, "participate"));
  NotifyTrader(call, trade.user, trade, "trade_Bid", "bid on your trade.");
  return {};
}

Reply AcceptOffer(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  const Offer offer = RequestedOffer(call, trade);
  CheckTradeRunning(trade);
  if (!offer.IsRunning()) Refuse("This offer is closed.");
  if (offer.turn != call.user) Refuse("It's not your turn.", 403);
  CheckNotBlocked(call, trade.user == call.user ? offer.user : trade.user);
  // Users can accept only the latest version of an offer. "unseen" is cleared as soon as any of their devices
  // has loaded that version, so the app also sends the number of the version it shows.
  const QString seen = call.Query("revise_count");
  if (offer.unseen || (!seen.isEmpty() && seen.toInt() != offer.revisions)) Refuse("This offer has changed.");
  const int owner = trade.user, partner = offer.user;
  ReleaseCards(call, trade);
  for (int user : {owner, partner}) KeepRewards(call, user);
  const CardIdList gives = TransferCards(call, offer.gives, partner, owner);
  const CardIdList takes = TransferCards(call, offer.takes, owner, partner);
  call.db.Run("update offer set status = 'closed', updated = ? where trade = ? and status = 'running'",
              {call.now, trade.id});
  call.db.Run("update offer set status = 'successful', gives = ?, takes = ? where id = ?",
              {gives, takes, offer.id});
  call.db.Run("update trade set status = 'successful', winner = ?, updated = ? where id = ?",
              {partner, call.now, trade.id});
  call.db.Run("update user set trades = trades + 1 where id in (?, ?)", {owner, partner});
  for (int user : {owner, partner}) RecordActivity(call, user, TradeEvent(trade, "complete"));
  NotifyTrader(call, call.user == owner ? partner : owner, trade, TradeEvent(trade, "success"),
               "accepted your offer.");
  return {};
}

namespace {

// Updates a trade after one of its offers has ended. An open trade continues, because anybody can still bid
// on it. Any other trade ends with its last offer.
void UpdateAfterOfferEnded(ServerCall& call, const Trade& trade) {
  if (!trade.IsOpen()) {
    if (call.db.Run("delete from trade where id = ?1 and not exists (select 1 from offer where trade = ?1)",
                    {trade.id}))
      return;
    call.db.Run(
        R"(update trade set status = 'rejected' where id = ?1
             and not exists (select 1 from offer where trade = ?1 and status = 'running'))",
        {trade.id});
  }
  LockProposedCards(call, trade.id);
}

// Deletes one of a trade's offers: a bid on an open trade, or the proposal that was sent to one user.
Reply WithdrawOffer(ServerCall& call, const Trade& trade, const Offer& offer) {
  ReleaseCards(call, trade);
  call.db.Run("delete from offer where id = ?", {offer.id});
  UpdateAfterOfferEnded(call, trade);
  return {};
}

}  // namespace

Reply DeclineOffer(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  const Offer offer = RequestedOffer(call, trade);
  if (!offer.IsRunning()) Refuse("This offer is closed.");
  const int owner = trade.user, partner = offer.user;
  if (trade.IsOpen() && owner != call.user) Refuse("Only the trade's owner can decline a bid.", 403);
  if (owner == call.user && offer.turn != owner) return WithdrawOffer(call, trade, offer);
  call.db.Run("update offer set status = 'rejected', updated = ? where id = ?", {call.now, offer.id});
  UpdateAfterOfferEnded(call, trade);
  NotifyTrader(call, call.user == owner ? partner : owner, trade, TradeEvent(trade, "reject"),
               "declined your offer.");
  return {};
}

namespace {

Reply UpdateTrade(ServerCall& call) { return ChangeTrade(call, {}); }

// Withdraws the user's own bid or proposal, or declines another user's.
Reply DeleteBid(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  const Offer offer = RequestedOffer(call, trade);
  if (offer.status == "successful") Refuse("This trade is closed.");
  const int creator = trade.IsOpen() ? offer.user : trade.user;
  return creator == call.user ? WithdrawOffer(call, trade, offer) : DeclineOffer(call);
}

Reply DeleteTrade(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  if (trade.user != call.user) Refuse("This isn't your trade.", 403);
  CheckTradeRunning(trade);
  ReleaseCards(call, trade);
  call.db.Run("delete from offer where trade = ?", {trade.id});
  call.db.Run("delete from trade where id = ?", {trade.id});
  return {};
}

Reply TradeDetails(ServerCall& call) {
  const Trade trade = RequestedTrade(call);
  const QString bid = call.Query("bid_id");
  std::optional<Offer> offer;
  if (!bid.isEmpty()) {
    offer = FindTradeOffer(call, trade, bid.toLongLong());
  } else if (!trade.IsOpen()) {
    offer = call.db.Find<Offer>(
        "select * from offer where trade = ?1 and (user = ?2 or ?2 = ?3) order by id limit 1",
        {trade.id, call.user, trade.user});
    if (!offer) Refuse("This trade is between other collectors.", 403);
  }
  // In a match, none of the partners should accept while the user revises the offer to one of them.
  if (offer) call.db.Run("update offer set opened = ? where trade = ?", {call.now, trade.id});
  return ShowTrade(call, trade, offer, true);
}

// ---- Lists

// Returns a page of trades, newest first. Trades with the same time are always on the same page, because the
// next page contains only trades with an earlier time. `trades` is a query for the IDs of the trades, the ID
// of the offer to show with each one, and the time.
Reply ListTrades(ServerCall& call, const std::string& trades) {
  // The search filter finds trades with one of the given cards on either side.
  const std::string sql = "with list as (" + trades + R"()
    select * from (
      select trade_id, offer_id, rank() over (order by time desc) as place
      from list join trade t on t.id = trade_id left join offer o on o.id = offer_id
      where (:before = 0 or time < :before) and (:designs = '' or exists (
        select 1 from json_tree('[' || coalesce(o.takes, t.gives) || ',' || iif(t.type <> 'open', o.gives,
            coalesce((select gives from offer w where w.trade = t.id and w.user = t.winner
              and :user in (t.user, w.user)), t.wants)) || ']') card
          left join copy c on c.id = card.atom
        where coalesce(c.card_meta_id, card.atom || '') in (select value from json_each(:designs)))))
    where place <= :limit order by place, trade_id desc, offer_id)";
  Json list = Json::array();
  for (const Json& row : call.db.Rows(sql.c_str(), {{"user", call.user},
                                                    {"before", ParseCursor(call.Query("t"))},
                                                    {"limit", call.Limit(30)},
                                                    {"designs", FilteredDesigns(call)}})) {
    const auto offer = call.db.Find<Offer>("select * from offer where id = ?", {Number(row, "offer_id")});
    list.push_back(ShowTrade(call, FindTrade(call, Number(row, "trade_id")), offer));
  }
  return list;
}

// Lists the open trades of other users, and the trades that were proposed to the calling user.
Reply ListAvailableTrades(ServerCall& call) {
  return ListTrades(call, R"(
    select t.id as trade_id, o.id as offer_id, t.expires as time
    from trade t left join offer o on o.trade = t.id and t.type <> 'open'
    where t.status = 'running' and t.user <> :user
      and (t.type = 'open' or o.user = :user and o.status = 'running')
      and t.user not in (select other from blocked_pair where user = :user))");
}

Calls::Action MyTrades(const std::string& status) {
  return [status](ServerCall& call) {
    return ListTrades(call, R"(
      select t.id as trade_id, o.id as offer_id, max(t.updated, coalesce(o.updated, 0)) as time
      from trade t left join offer o on o.trade = t.id and (t.type <> 'open' or o.user = :user)
      where (t.user = :user or o.user = :user) and coalesce(o.status, t.status) )" +
                                status);
  };
}

Reply CardOwners(ServerCall& call) {
  return call.db.Rows(
      R"(select u.id || '' as u_id, team_id + 0 as user_team_id, profile_picture as user_profile_img,
           nick_name as user_full_name, (select count(*) from copy where user = u.id) as n
           from user u where active and u.id <> ?1 and exists (select 1 from copy c where c.user = u.id
           and c.card_meta_id = ?2 and c.locked_under is null and not c.vault)
           and u.id not in (select other from blocked_pair where user = ?1)
           order by u.id limit 10 offset 10 * ?3)",
      {call.user, Text(call.Attributes(), "card_meta_id"), call.Page()});
}

// ---- Ending trades

void EndTrade(ServerCall& call, const Trade& trade) {
  ReleaseCards(call, trade);
  call.db.Run("update offer set status = 'closed' where trade = ? and status = 'running'", {trade.id});
  call.db.Run("update trade set status = 'expired' where id = ?", {trade.id});
}

std::vector<Trade> ExpiredTrades(ServerCall& call) {
  return call.db.All<Trade>("select * from trade where status = 'running' and expires <= ?", {call.now});
}

// Ends all of a user's trades, and deletes their offers in other users' trades.
void LeaveTrades(ServerCall& call, int user) {
  for (const Trade& trade :
       call.db.All<Trade>("select * from trade where status = 'running' and user = ?", {user}))
    EndTrade(call, trade);
  for (const Offer& offer :
       call.db.All<Offer>("select * from offer where status = 'running' and user = ?", {user}))
    WithdrawOffer(call, FindTrade(call, offer.trade), offer);
}

}  // namespace

void EndTradesWith(ServerCall& call, int other) {
  for (const Offer& offer : call.db.All<Offer>(
           R"(select o.* from offer o join trade t on t.id = o.trade
              where o.status = 'running' and (o.user = ?1 and t.user = ?2 or o.user = ?2 and t.user = ?1))",
           {call.user, other})) {
    const Trade trade = FindTrade(call, offer.trade);
    if (trade.IsOpen()) {
      // The trade goes on, and its owner can't answer a closed bid.
      WithdrawOffer(call, trade, offer);
      continue;
    }
    call.db.Run("update offer set status = 'closed', updated = ? where id = ?", {call.now, offer.id});
    UpdateAfterOfferEnded(call, trade);
  }
}

void AddTrading(Calls& calls) {
  calls.db.CreateTables(kTradeTables);
  calls.db.ExcludeFromMerge({"trade", "offer", "proposal"});
  calls.AddScheduledTask(ExpiredTrades, EndTrade);
  calls.AddRemovalTask(LeaveTrades);
  calls.Post("{remoteConfigURLForTrade}v5/trade", CreateTrade);
  calls.Put("{remoteConfigURLForTrade}v5/direct_trade/update", UpdateTrade);
  calls.Put("{remoteConfigURLForTrade}v5/new_trade/update", UpdateTrade);
  calls.Delete("{remoteConfigURLForTrade}v5/trade/:trade/delete", DeleteTrade);
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/v6/trade/matchingUsers", CardOwners);

  calls.Put("{remoteConfigURLForTrade}v5/trade", ListAvailableTrades);
  calls.Put("{remoteConfigURLForTrade}v5/new_trade", MyTrades("= 'running'"));
  calls.Put("{remoteConfigURLForTrade}v5/myTrades", MyTrades("in ('successful', 'closed', 'expired')"));
  calls.Put("{remoteConfigURLForTrade}v5/myTrades/rejected", MyTrades("= 'rejected' and t.expires > now()"));
  calls.Get("{remoteConfigURLForTrade}v5/trade/:trade", TradeDetails);

  calls.Post("{remoteConfigURLForTrade}v5/new_trade/:trade/bid", BidOnTrade);
  calls.Put("{remoteConfigURLForTrade}v5/new_trade/:trade/bid/:bid/accept", AcceptOffer);
  calls.Put("{remoteConfigURLForTrade}v5/new_trade/:trade/bid/:bid/reject", DeclineOffer);
  calls.Delete("{remoteConfigURLForTrade}v5/trade/:trade/bid/:bid/delete", DeleteBid);
}
