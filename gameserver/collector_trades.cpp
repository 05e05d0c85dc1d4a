#include "gameserver/collector_trades.h"

#include "gameserver/cards.h"
#include "gameserver/chat_answers.h"
#include "gameserver/collectors.h"
#include "gameserver/small_talk.h"
#include "gameserver/social.h"
#include "gameserver/trading.h"

namespace {

constexpr int kOpenCollectorTrades = 12;  // number of open trades that collectors offer at any time
constexpr qint64 kMinCopiesToSpare = 2;   // users can spare a card if they own at least this many copies
// After a user has declined to give a card, collectors don't propose trades for it for this many seconds.
constexpr qint64 kRefusalTime = 2 * kSecondsPerDay;

// Returns the design of the card that a collector has asked for: the one that they wanted when they proposed
// this trade. If the other user proposed it, returns one of the `offered` cards whose player the collector
// has mentioned in a forum or in a chat with that user, or an empty string if there is none.
QString CardAskedFor(ServerCall& call, const Trade& trade, qint64 collector, const CardIdList& offered) {
  if (trade.user != collector)
    return call.db.Text(
        R"(select card_meta_id from json_each(?1) join copy on copy.id = value
             join design using (card_meta_id)
           where exists (select 1 from message
                         where sender = ?2 and recipient in (0, ?3) and instr(text, card_name)))",
        {offered, collector, trade.user});
  return call.db.Text(
      "select coalesce((select card_meta_id from copy where id = value), value || '') from json_each(?)",
      {trade.wants});
}

// Returns the cards that a collector wants for `gives` from a user who has offered `offered`. Together, they
// are worth as little as possible, but at least as much as `gives`. Offered cards that would be too much are
// left out, and other cards of the user come last in the list. Prefers the card of the design `askedFor`,
// then few other cards, then those that the user can spare or that the collector doesn't have. Never adds a
// card that is better than those in `gives`, or of the same player. Returns an empty list if the user doesn't
// have suitable cards.
CardIdList FairCards(ServerCall& call, qint64 collector, const CardIdList& gives, qint64 user,
                     const CardIdList& offered, const QString& askedFor) {
  constexpr int kAskedFor = -100;  // outweighs the cost of all other cards
  const Json cards = call.db.Rows(
      R"(with given as (
           select player_global_id, multiplier from json_each(?1) left join copy c on c.id = value
           join design d on d.card_meta_id = coalesce(c.card_meta_id, value || '')),
         available as (
           select *, row_number() over (partition by card_meta_id order by offered desc, id) as number
           from (select id, card_meta_id, id in (select value from json_each(?2)) as offered from copy
                 where user = ?3 and (offered or locked_under is null and not vault and not showcase)))
         select id, multiplier * multiplier as worth,
           iif(a.card_meta_id = ?4, ?5, iif(offered, 0, 4
             + ((select count(*) from copy c where user = ?3 and c.card_meta_id = a.card_meta_id) < ?6)
             + exists (select 1 from copy c where user = ?7 and c.card_meta_id = a.card_meta_id))) as cost
         from available a join design d on d.card_meta_id = a.card_meta_id
         where offered or number = 1 and multiplier <= (select max(multiplier) from given)
           and player_global_id not in (select player_global_id from given)
         order by offered desc, cost, shuffled(id + ?7))",
      {gives, offered, user, askedFor, kAskedFor, kMinCopiesToSpare, collector});
  struct Choice {
    CardIdList cards;
    int cost = 0;
  };
  const int price = ValueInBaseCards(call, gives);
  std::map<int, Choice> choices = {{0, {}}};  // the cheapest choice for each total value
  for (const Json& card : cards) {
    // Starts with the highest value, so that each card is added only once.
    for (auto it = choices.lower_bound(price); it != choices.begin();) {
      const auto& [value, choice] = *--it;
      if (choice.cards.size() == kMaxCardsPerSide) continue;
      Choice extended = choice;
      extended.cards << int(Number(card, "id"));
      extended.cost += int(Number(card, "cost"));
      Choice& best = choices.try_emplace(value + int(Number(card, "worth")), extended).first->second;
      if (extended.cost < best.cost) best = extended;
    }
  }
  const auto fair = choices.lower_bound(price);
  return fair == choices.end() ? CardIdList() : fair->second.cards;
}

// Returns the names of cards, such as "Jamal Reed, Jonah Okoroji, and Leo Banks". Adds the set if a card of
// the same player is in `others`: "Leo Banks (2026-27 Base Set)".
QString CardNames(ServerCall& call, const CardIdList& cards, const CardIdList& others) {
  QStringList names;
  for (int card : cards)
    names << call.db.Text(
        R"(select card_name || iif(
             player_global_id in (select player_global_id from json_each(?2) join copy on copy.id = value
                                  join design using (card_meta_id)),
             ' (' || album_name || ' ' || collection_name || ')', '')
           from copy join design using (card_meta_id) where id = ?1)",
        {card, others});
  if (names.size() > 1) names.last().prepend("and ");
  return names.join(names.size() > 2 ? ", " : " ");
}

// Makes a fair counteroffer as a collector, and tells the other user what has changed. Returns false if that
// isn't possible, or if the collector has already made a counteroffer.
bool MakeCounteroffer(ServerCall& call, const Offer& offer, qint64 time) {
  const Trade trade = FindTrade(call, offer.trade);
  if (trade.IsOpen() || offer.haggled) return false;
  const bool isOwner = offer.turn == trade.user;
  const CardIdList gives = isOwner ? offer.takes : offer.gives, gets = isOwner ? offer.gives : offer.takes;
  const int other = isOwner ? offer.user : trade.user;
  const CardIdList wants =
      FairCards(call, offer.turn, gives, other, gets, CardAskedFor(call, trade, offer.turn, gets));
  if (wants.isEmpty()) return false;
  CardIdList added = wants, returned = gets;
  for (int card : gets) added.removeAll(card);
  for (int card : wants) returned.removeAll(card);
  const QString change = CardNames(call, added, gets) +
                         (returned.isEmpty() ? "." : " instead of " + CardNames(call, returned, wants) + '.'),
                also = returned.isEmpty() ? "also " : "";
  call.db.Run("update offer set haggled = ? where id = ?", {added.size(), offer.id});
  const auto counter = [&](ServerCall& collector) {
    const Reply reply = ChangeTrade(collector, also + "wants " + change);
    SendChatMessage(collector.db, time, collector.user, other, {}, "I'd " + also + "want " + change,
                    QString::number(offer.trade));
    return reply;
  };
  return ActAs(call, offer.turn, time, counter,
               {{"trade_id", offer.trade},
                {"bid_id", offer.id},
                {"offered_cards", AsJson(gives)},
                {"preferred_cards", AsJson(wants)}});
}

std::vector<Offer> OffersToAnswer(ServerCall& call) {
  return call.db.All<Offer>(
      R"(select * from offer where status = 'running'
           and updated <= ? and turn in collector order by updated, id)",
      {call.now - kThinkingTime});
}

void AnswerOffer(ServerCall& call, const Offer& offer) {
  const LastWord last = LastWordOn(call, offer);
  // Users who open the offer again and again still get an answer.
  const qint64 opened = std::clamp(offer.opened, offer.updated, offer.updated + 4 * kThinkingTime),
               time = qMax(opened + kThinkingTime, last.time + kThinkingTime / 2), collector = offer.turn;
  if (time > call.now) return;
  const bool isOwner = offer.turn != offer.user;
  const int gets = ValueInBaseCards(call, isOwner ? offer.gives : offer.takes),
            gives = ValueInBaseCards(call, isOwner ? offer.takes : offer.gives);
  const QMap<QString, QString> pathParameters = {{"trade", QString::number(offer.trade)},
                                                 {"bid", QString::number(offer.id)}};
  if (!last.isInDoubt && gets < gives && MakeCounteroffer(call, offer, time)) return;
  call.db.Run("update offer set unseen = 0 where id = ?", {offer.id});
  if (last.isInDoubt || gets < gives || !ActAs(call, collector, time, AcceptOffer, {}, pathParameters))
    ActAs(call, collector, time, DeclineOffer, {}, pathParameters);
}

// Returns a collector from the list `bidders` who owns all the wanted cards, together with these cards.
// Returns null if there is none, or if the wanted cards are worth more than the offered ones.
Json WishedCards(ServerCall& call, const Trade& trade, const QString& bidders) {
  if (trade.wants.isEmpty() || ValueInBaseCards(call, trade.gives) < ValueInBaseCards(call, trade.wants))
    return {};
  return call.db.Row(
      R"(select user, json_group_array(copy) as "cards[]"
           from (select user, min(id) as copy from copy where user in (select value from json_each(?2))
           and locked_under is null and not vault and card_meta_id in (select value || '' from json_each(?1))
           group by user, card_meta_id) group by user having count(*) = json_array_length(?1)
           order by user limit 1)",
      {trade.wants, bidders});
}

// Returns a bid with cards that one of the collectors in `bidders` can spare, up to a total value of `worth`.
// Cards that the trade asks for come first, then cards that the trade's owner doesn't have, then the most
// valuable ones. Returns null if nobody can spare a suitable card.
Json SpareCards(ServerCall& call, const Trade& trade, const QString& bidders, qint64 worth) {
  Json bid = {{"cards", Json::array()}};
  for (const Json& spare : call.db.Rows(
           R"(with spare as (
                select c.user, c.card_meta_id, max(c.id) as copy, d.multiplier * d.multiplier as worth,
                  exists (select 1 from copy where user = ?3 and card_meta_id = c.card_meta_id) as has
                from copy c join design d on d.card_meta_id = c.card_meta_id
                where c.user in (select value from json_each(?1)) and locked_under is null and not vault
                  and d.multiplier * d.multiplier <= ?2
                group by c.user, c.card_meta_id having count(*) >= ?4)
              select * from spare
              where user = (select user from spare order by has, (user * 7919 + ?5) % 1009 limit 1)
              order by card_meta_id in (select value || '' from json_each(?6)) desc, has, worth desc, copy)",
           {bidders, worth, trade.user, kMinCopiesToSpare, trade.id * 104729, trade.wants})) {
    if (Number(spare, "worth") > worth || bid["cards"].size() == kMaxCardsPerSide) continue;
    worth -= Number(spare, "worth");
    bid["user"] = spare["user"];
    bid["cards"].push_back(spare["copy"]);
  }
  return bid["cards"].empty() ? Json() : bid;
}

// Lets a collector place the next bid on an open trade if one is due. Returns whether it was placed.
bool PlaceCollectorBid(ServerCall& call, const Trade& trade) {
  const qint64 bids = call.db.Number("select count(*) from offer where trade = ?", {trade.id}),
               running = call.db.Number("select count(*) from offer where trade = ? and status = 'running'",
                                        {trade.id});
  // Collectors stop bidding once an open trade has two or three pending bids (the limit depends on the
  // trade's ID). If the trade's owner declines one, a new bid follows soon.
  if (running >= 2 + trade.id % 2) return false;
  const auto last =
      call.db.Find<Offer>("select * from offer where trade = ? order by updated desc, id desc", {trade.id});
  const qint64 time = !last               ? trade.created + kThinkingTime
                      : last->IsRunning() ? last->updated + kBidderPause
                                          : last->updated + kThinkingTime;
  if (time > qMin(call.now, trade.expires - 1)) return false;
  const QString bidders = call.db.Text(
      R"(select json_group_array(id) from collector
           where id not in (select user from offer where trade = ?1)
             and id not in (select other from blocked_pair where user = ?2))",
      {trade.id, trade.user});
  // The maximum value of collectors' first, second and third bids on a trade, as a percentage of the value of
  // the offered cards. Later bids repeat this cycle.
  constexpr int kPercent[] = {100, 60, 100};
  Json bid = bids ? Json() : WishedCards(call, trade, bidders);
  if (bid.is_null())
    bid = SpareCards(call, trade, bidders,
                     (ValueInBaseCards(call, trade.gives) * kPercent[bids % std::size(kPercent)] + 99) / 100);
  return !bid.is_null() && ActAs(call, Number(bid, "user"), time, BidOnTrade,
                                 {{"proposed_cards", bid["cards"]}}, {{"trade", QString::number(trade.id)}});
}

std::vector<Trade> TradesToBidOn(ServerCall& call) {
  return call.db.All<Trade>(R"(select * from trade where status = 'running'
       and type = 'open' and created <= ? and user not in collector)",
                            {call.now - kThinkingTime});
}

void PlaceCollectorBids(ServerCall& call, const Trade& trade) {
  while (PlaceCollectorBid(call, trade)) continue;
}

// Makes sure that there are always enough open trades by collectors. In each of them, a collector offers a
// card in exchange for one of equal value that they don't have yet. Two out of three offered cards are base
// cards.
void RefillOpenTrades(ServerCall& call) {
  const qint64 open = call.db.Number(
      "select count(*) from trade where status = 'running' and type = 'open' and user in collector");
  for (qint64 missing = kOpenCollectorTrades - open; missing > 0; --missing) {
    const qint64 number = call.db.Number("select count(*) from trade");
    const Json card = NextToOffer(call, "trade", number % 3 != 0);
    if (card.is_null()) return;
    const qint64 collector = Number(card, "user");
    // Without the factor 389, consecutive trades would ask for players of the same team.
    const QString wantedDesign = call.db.Text(
        R"(select card_meta_id from design d where multiplier = ?
             and not exists (select 1 from copy c where c.user = ? and c.card_meta_id = d.card_meta_id)
             and player_global_id <> (
               select player_global_id from copy join design using (card_meta_id) where id = ?)
             order by shuffled(card_meta_id + 389 * ?) limit 1)",
        {Number(card, "multiplier"), collector, Number(card, "id"), number});
    // Backdates the trades, so that they are one hour apart.
    if (!ActAs(
            call, collector, call.now - 3600 * (missing - 1), CreateTrade,
            {{"trade_type", "open"}, {"offered_cards", {card["id"]}}, {"preferred_cards", {wantedDesign}}})) {
      return;
    }
  }
}

}  // namespace

void ProposeSwap(ServerCall& call, qint64 user) {
  if (!call.db.Number(
          "select exists (select 1 from copy where user = ? group by card_meta_id having count(*) >= ?)",
          {user, kMinCopiesToSpare}))
    return;
  const Json swap = call.db.Row(
      R"(with free as (
           select c.user, c.card_meta_id, d.multiplier, d.player_global_id as player,
             max(c.id) filter (where not showcase or c.user in collector) as copy
           from copy c join design d on d.card_meta_id = c.card_meta_id
           where locked_under is null and not vault
           group by c.user, c.card_meta_id having count(*) >= ?2 and copy is not null),
         asked as (
           select coalesce(c.card_meta_id, value || '') from offer o join trade t on t.id = o.trade,
             json_each(iif(o.user = ?1, o.gives, o.takes)) left join copy c on c.id = value
           where o.turn = ?1 and (o.status = 'running' and t.expires > now()
                                  or o.status = 'rejected' and o.updated > ?4))
         select theirs.copy as gives, theirs.user, mine.copy, mine.card_meta_id as design
         from free mine join free theirs on theirs.multiplier = mine.multiplier
         where mine.user = ?1 and theirs.user in collector and theirs.player <> mine.player
           and mine.card_meta_id not in asked
           and not exists (select 1 from copy where user = ?1 and card_meta_id = theirs.card_meta_id)
           and not exists (select 1 from copy where user = theirs.user and card_meta_id = mine.card_meta_id)
           and theirs.user not in (select other from blocked_pair where user = ?1)
         order by mine.multiplier desc, shuffled(theirs.copy + mine.copy + ?3) limit 1)",
      {user, kMinCopiesToSpare, call.now / 60, call.now - kRefusalTime});
  if (swap.is_null()) return;
  const std::string name = std::to_string(user);
  const bool isMatch = call.db.Number("select count(*) from offer where user = ?", {user}) % 2;
  ActAs(call, Number(swap, "user"), call.now, CreateTrade,
        {{"trade_type", isMatch ? "matching" : "direct"},
         {"friend_id", name},
         {"selected_bid_users", {name}},
         {"offered_cards", {swap["gives"]}},
         {"preferred_cards", {swap[isMatch ? "design" : "copy"]}}});
}

namespace {

// Every half hour, a collector proposes a trade to the calling user, unless an earlier proposal is still
// pending.
void ProposeTrades(ServerCall& call) {
  call.db.Run("insert or ignore into proposal values (?, ?)", {call.user, call.now + kProposalPause});
  if (call.db.Run(
          R"(update proposal set due = ?1 where user = ?2 and due <= ?3 and not exists (select 1 from offer o
               join trade t on t.id = o.trade where +o.user = ?2 and o.status = 'running'
               and t.type <> 'open' and t.user in collector))",
          {call.now + kProposalPause, call.user, call.now}))
    ProposeSwap(call, call.user);
}

}  // namespace

void AddCollectorAnswers(Calls& calls) {
  calls.AddScheduledTask(OffersToAnswer, AnswerOffer);
  calls.AddScheduledTask(TradesToBidOn, PlaceCollectorBids);
}

void AddCollectorTrades(Calls& calls) {
  calls.AddScheduledTask(RefillOpenTrades);
  calls.AddScheduledTask(ProposeTrades);
}
