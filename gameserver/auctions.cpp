#include "gameserver/auctions.h"

#include "engine/dice.h"
#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/collectors.h"
#include "gameserver/ledger.h"
#include "gameserver/social.h"

namespace {

constexpr int auctionsInMarket = 14;  // number of auctions that collectors (simulated users) keep running

// The highest bid is deducted from the bidder's balance, and refunded when someone outbids them.
constexpr char auctionTables[] = R"(
  create table if not exists auction (
    id integer primary key autoincrement, user integer, copy integer, lowest integer, price integer, featured integer,
    created integer, updated integer, expires integer, status text default 'running', sold_for integer default 0);
  create index if not exists auction_status on auction (status, expires);
  create index if not exists auction_user on auction (user);
  create table if not exists auction_bid (
    id integer primary key autoincrement, auction integer, user integer, coins integer, status text default 'waiting');
  create index if not exists auction_bid_auction on auction_bid (auction);
  create index if not exists auction_bid_user on auction_bid (user);
)";

int SaleFee(qint64 coins) { return int(coins * saleFeePercent / 100); }

Json FindAuction(ServerCall& call) {
  Json auction = call.db.Row("select * from auction where id = ?", {call.PathParameter("auction").toInt()});
  if (auction.is_null()) Refuse("Auction not found.", 404);
  return auction;
}

Json FindRunningAuction(ServerCall& call) {
  Json auction = FindAuction(call);
  if (Text(auction, "status") != "running") Refuse("This auction has ended.");
  return auction;
}

Json ShowAuction(ServerCall& call, const Json& auction) {
  const auto userInfo = [&](const Json& id) {
    return call.db.Row("select id || '' as user_id, nick_name, profile_picture from user where id = ?",
                       {id.get<qint64>()});
  };
  Json bids = Json::array();
  for (const Json& bid : call.db.Rows(R"(select id || '' as _id, coins as bid_coins, status, user
       from auction_bid where auction = ? order by coins desc, id desc)",
                                      {Number(auction, "id")})) {
    bids.push_back(bid);
    bids.back()["user_info"] = userInfo(bid["user"]);
    bids.back().erase("user");
  }
  const qint64 sold = Number(auction, "sold_for");
  Json cards = CardsOnOffer(call, '[' + Text(auction, "copy") + ']');
  return {{"_id", Text(auction, "id")},
          {"b_price", auction["lowest"]},
          {"cur_bid_coins", bids.empty() ? auction["lowest"] : bids[0]["bid_coins"]},
          {"buy_now_coins", auction["price"]},
          {"created_at", auction["created"]},
          {"updated_at", auction["updated"]},
          {"expires_at", auction["expires"]},
          {"status", auction["status"]},
          {"user_info", userInfo(auction["user"])},
          {"is_featured", Number(auction, "featured") != 0},
          {"card", cards[0]},
          {"bids", std::move(bids)},
          {"sale_fees", SaleFee(sold)},
          {"final_coins_trnsfr", sold - SaleFee(sold)}};
}

QString CardOf(ServerCall& call, const Json& auction) {
  return Text(CardsOnOffer(call, '[' + Text(auction, "copy") + ']')[0], "card_name");
}

void NotifyAboutAuction(ServerCall& call, qint64 user, const Json& auction, const char* type,
                        const QString& text) {
  Notify(call, int(user), text, {{"t", type}, {"auctionId", Text(auction, "id")}});
}

Reply CreateAuction(ServerCall& call) {
  const Json& request = call.Attributes();
  const auto cards = request.find("auctioned_cards");
  if (cards == request.end() || !cards->is_array() || cards->size() != 1) Refuse("Pick a card to sell.");
  const qint64 lowest = Number(request, "b_price"), price = Number(request, "sn_price");
  if (lowest <= 0 || price > 1000000) Refuse("This price isn't valid.");
  if (price <= lowest) Refuse("The Buy Now price must be higher than the minimum bid.");
  if (!IsVip(call) && DoneToday(call, call.user, "auction_create") >= auctionsPerDay)
    Refuse("You've reached today's auction limit.");
  const bool isFeatured = Number(request, "is_featured");
  Pay(call, listingFee + isFeatured * featureFee);
  const int copy = Text((*cards)[0], "card_id").toInt();
  call.db.Run(
      R"(insert into auction (user, copy, lowest, price, featured, created, updated, expires)
           values (?, ?, ?, ?, ?, ?, ?, ?))",
      {call.user, copy, lowest, price, isFeatured, call.now, call.now, call.now + day});
  const qint64 id = call.db.LastId();
  LockCard(call, copy, "auction", QString::number(id));
  RecordActivity(call, call.user, "auction_create");
  return ShowAuction(call, call.db.Row("select * from auction where id = ?", {id}));
}

Reply DeleteAuction(ServerCall& call) {
  const Json auction = FindRunningAuction(call);
  if (Number(auction, "user") != call.user) Refuse("This isn't your auction.", 403);
  if (call.db.Number("select count(*) from auction_bid where auction = ?", {Number(auction, "id")}))
    Refuse("Someone has already placed a bid.");
  UnlockCards(call, "auction", Text(auction, "id"));
  call.db.Run("delete from auction where id = ?", {Number(auction, "id")});
  return {};
}

Json HighestBid(ServerCall& call, const Json& auction) {
  return call.db.Row("select * from auction_bid where auction = ? order by coins desc limit 1",
                     {Number(auction, "id")});
}

void ReturnCoins(ServerCall& call, const Json& bid) {
  if (!bid.is_null()) Give(call, int(Number(bid, "user")), "coins", int(Number(bid, "coins")));
}

// Gives the card to the bidder and the coins to the seller. The bidder has already paid in PlaceBid().
void SellCard(ServerCall& call, const Json& auction, const Json& bid, const char* bidStatus) {
  const qint64 id = Number(auction, "id"), coins = Number(bid, "coins");
  const int seller = int(Number(auction, "user")), buyer = int(Number(bid, "user"));
  TransferCard(call, int(Number(auction, "copy")), buyer);
  Give(call, seller, "coins", int(coins) - SaleFee(coins));
  call.db.Run("update auction_bid set status = iif(id = ?, ?, 'rejected') where auction = ?",
              {Number(bid, "id"), bidStatus, id});
  call.db.Run("update auction set status = 'completed', sold_for = ?, updated = ? where id = ?",
              {coins, call.now, id});
  for (int user : {seller, buyer}) RecordActivity(call, user, "auction_complete");
  const QString card = CardOf(call, auction);
  NotifyAboutAuction(call, seller, auction, "auction_Success",
                     "You sold " + card + " for " + QString::number(coins) + " coins.");
  NotifyAboutAuction(call, buyer, auction, "auction_Success",
                     card + " is yours for " + QString::number(coins) + " coins.");
}

// Deducts a bid from the user's balance, and refunds the previous highest bid.
Json PlaceBid(ServerCall& call, const Json& auction, qint64 coins) {
  const Json outbid = HighestBid(call, auction);
  ReturnCoins(call, outbid);
  Pay(call, int(coins));
  call.db.Run("insert into auction_bid (auction, user, coins) values (?, ?, ?)",
              {Number(auction, "id"), call.user, coins});
  Json bid = call.db.Row("select * from auction_bid where id = ?", {call.db.LastId()});
  call.db.Run("update auction set updated = ? where id = ?", {call.now, Number(auction, "id")});
  if (!outbid.is_null() && outbid["user"] != call.user) {
    NotifyAboutAuction(call, Number(outbid, "user"), auction, "auction_Reject",
                       "You were outbid on " + CardOf(call, auction) + ". Your bid was refunded.");
  }
  return bid;
}

Json FindAuctionToBidOn(ServerCall& call) {
  Json auction = FindRunningAuction(call);
  if (Number(auction, "user") == call.user) Refuse("You can't bid on your own auction.");
  return auction;
}

Reply BuyNow(ServerCall& call) {
  const Json auction = FindAuctionToBidOn(call);
  if (Number(call.Attributes(), "buy_now_price") != Number(auction, "price"))
    Refuse("The price has changed.");
  SellCard(call, auction, PlaceBid(call, auction, Number(auction, "price")), "buyer");
  return {};
}

Reply BidOnAuction(ServerCall& call) {
  const Json auction = FindAuctionToBidOn(call), highest = HighestBid(call, auction);
  const qint64 coins = Number(call.Attributes(), "bid_coins");
  if (coins < Number(auction, "lowest")) Refuse("Your bid is below the minimum.");
  if (!highest.is_null() && coins <= Number(highest, "coins"))
    Refuse("Your bid must be higher than the current bid.");
  // A bid that reaches the buy-now price buys the card.
  if (coins >= Number(auction, "price")) {
    SellCard(call, auction, PlaceBid(call, auction, Number(auction, "price")), "buyer");
    return {};
  }
  PlaceBid(call, auction, coins);
  NotifyAboutAuction(call, Number(auction, "user"), auction, "auction_Bid",
                     NickName(call, call.user) + " bid " + QString::number(coins) + " coins on your " +
                         CardOf(call, auction) + '.');
  return {};
}

// ---- Auction lists

constexpr char auctionMatchesFilter[] =
    R"((?1 = '' or exists (select 1 from copy c where c.id = a.copy
         and c.card_meta_id in (select value from json_each(?1)))))";

Reply ShowAuctions(ServerCall& call, const Json& rows) {
  Json list = Json::array();
  for (const Json& auction : rows) list.push_back(ShowAuction(call, auction));
  return list;
}

// Lists running auctions. If the list is sorted by end time, it is split into pages. If it is sorted by
// price, the first page contains all auctions.
Reply ListMarket(ServerCall& call) {
  const Json& filter = call.Attributes();
  const bool isDescending = Number(filter, "sortOrder") == 2,
             isByPrice = !Number(filter, "sortBy") && filter.contains("sortBy");
  const qint64 after = ParseCursor(call.Query("t"));
  if (isByPrice && after) return Json::array();
  static const std::string sql =
      R"(select * from (
           select *, rank() over (order by expires * ?4) as place,
             coalesce((select max(coins) from auction_bid b where b.auction = a.id), lowest) as bid
           from auction a
           where status = 'running' and (featured or not ?2) and (?3 = 0 or expires * ?4 > ?3 * ?4) and )" +
      std::string(auctionMatchesFilter) + ") where ?5 or place <= ?6 order by iif(?5, bid * ?4, place), id";
  return ShowAuctions(
      call, call.db.Rows(sql.c_str(), {FilteredDesigns(call), call.Query("featured") == "true", after,
                                       isDescending ? -1 : 1, isByPrice, call.Limit(30)}));
}

// Lists auctions in which the user is the seller or has placed a bid.
Reply MyAuctions(ServerCall& call) {
  static const std::string sql =
      R"(select * from (
           select *, rank() over (order by updated desc) as place from auction a
           where (user = ?2 or exists (select 1 from auction_bid b where b.auction = a.id and b.user = ?2))
             and (?3 = 0 or updated < ?3) and )" +
      std::string(auctionMatchesFilter) + ") where place <= ?4 order by place, id desc";
  return ShowAuctions(call, call.db.Rows(sql.c_str(), {FilteredDesigns(call), call.user,
                                                       ParseCursor(call.Query("t")), call.Limit(30)}));
}

// ---- Scheduled tasks

// Returns whether collectors pay only a quarter of the card's value in this auction, because the seller had
// already started `auctionsPaidInFullPerDay` others that day. Auctions without bids from collectors don't
// count.
bool IsOverDailyLimit(ServerCall& call, const Json& auction) {
  const Day creationDay = Day::Of(Number(auction, "created"));
  return call.db.Number(
             R"(select count(*) from auction a where user = ? and id < ? and created >= ? and created < ?
                  and exists (select 1 from auction_bid b where b.auction = a.id and b.user in collector))",
             {Number(auction, "user"), Number(auction, "id"), creationDay.begins, creationDay.ends}) >=
         auctionsPaidInFullPerDay;
}

// Places a collector's bid if nobody has bid in this auction for `biddingPause` seconds and the card is worth
// more than the highest bid. Returns whether a bid was placed.
bool PlaceCollectorBid(ServerCall& call, qint64 id) {
  const Json auction = call.db.Row("select * from auction where id = ? and status = 'running'", {id});
  if (auction.is_null()) return false;
  const Json highest = HighestBid(call, auction);
  const qint64 time = Number(auction, "updated") + biddingPause;
  const qint64 price = Number(auction, "price");
  qint64 worth = coinsPerBaseCard * ValueInBaseCards(call, '[' + Text(auction, "copy") + ']');
  if (Number(auction, "featured")) worth += worth / 4;
  if (Number(highest, "coins") >= worth || time > qMin(call.now, Number(auction, "expires") - 1))
    return false;
  if (IsOverDailyLimit(call, auction)) worth /= 4;
  // If the card is worth the buy-now price, buy it immediately.
  const qint64 coins = price <= worth      ? price
                       : highest.is_null() ? Number(auction, "lowest")
                                           : (Number(highest, "coins") / 100 + 1) * 100;
  if (coins > worth) return false;
  // Choose the bidder at random, because otherwise a few collectors would end up with all the cards.
  const int bidders = int(call.db.Number("select count(*) from collector")) - 2;
  if (bidders < 1) return false;
  const qint64 bidder = call.db.Number(
      "select id from collector where id not in (?, ?) order by id limit 1 offset ?",
      {Number(auction, "user"), Number(highest, "user"), Dice{quint64(id + coins)}.Roll(bidders)});
  const auto bid = [](ServerCall& bidderCall) {
    // Give the collector the coins for this bid, so that they never run out.
    Give(bidderCall, bidderCall.user, "coins", int(Number(bidderCall.Attributes(), "bid_coins")));
    return BidOnAuction(bidderCall);
  };
  return ActAs(call, bidder, time, bid, {{"bid_coins", coins}}, {{"auction", Text(auction, "id")}});
}

Json AuctionsToBidIn(ServerCall& call) {
  return call.db.Rows("select id from auction where status = 'running' and updated <= ?",
                      {call.now - biddingPause});
}

void BidInAuction(ServerCall& call, const Json& auction) {
  // This loop ends, because no collector bids more than the card is worth.
  while (PlaceCollectorBid(call, Number(auction, "id"))) continue;
}

// Ends an auction without a sale: refunds the highest bid and part of the listing fee, and unlocks the card.
void EndWithoutSale(ServerCall& call, const Json& auction) {
  ReturnCoins(call, HighestBid(call, auction));
  UnlockCards(call, "auction", Text(auction, "id"));
  call.db.Run("update auction set status = 'expired', updated = ? where id = ?",
              {call.now, Number(auction, "id")});
  Give(call, int(Number(auction, "user")), "coins", listingFee * noBidRefundPercent / 100);
}

Json ExpiredAuctions(ServerCall& call) {
  return call.db.Rows("select * from auction where status = 'running' and expires <= ? order by expires",
                      {call.now});
}

void EndAuction(ServerCall& call, const Json& auction) {
  ServerCall callAtEnd = call;
  callAtEnd.now = qMax(Number(auction, "expires"), Number(auction, "updated"));
  const Json bid = HighestBid(call, auction);
  if (!bid.is_null()) return SellCard(callAtEnd, auction, bid, "successful");
  EndWithoutSale(callAtEnd, auction);
  NotifyAboutAuction(callAtEnd, Number(auction, "user"), auction, "auction_expired",
                     "Your auction ended with no bids.");
}

// Starts an auction for a user, and gives them the coins for the fees. The minimum bid is about half of the
// card's value.
bool StartAuction(ServerCall& call, int user, qint64 time, const Json& card, bool isFeatured) {
  const qint64 multiplier = Number(card, "multiplier"), worth = coinsPerBaseCard * multiplier * multiplier;
  Give(call, user, "coins", listingFee + (isFeatured ? featureFee : 0));
  return ActAs(call, user, time, CreateAuction,
               {{"auctioned_cards", {{{"card_id", card["id"]}}}},
                {"b_price", qMax<qint64>(100, worth / 200 * 100)},
                {"sn_price", worth * 2},
                {"is_featured", isFeatured}});
}

// Lets collectors start auctions until `auctionsInMarket` of them are running. Every third card is a base
// card, and every fifth auction is featured.
void FillMarket(ServerCall& call) {
  const qint64 running =
      call.db.Number("select count(*) from auction where status = 'running' and user in collector");
  for (qint64 missing = auctionsInMarket - running; missing > 0; --missing) {
    const qint64 number = call.db.Number("select count(*) from auction");
    const Json card = NextToOffer(call, "auction", number % 3 == 0);
    if (card.is_null()) return;
    if (!StartAuction(call, int(Number(card, "user")), call.now - 3600 * (missing - 1), card,
                      number % 5 == 1))
      return;
  }
}

// Cancels a user's auctions, and withdraws their bids from auctions in which they are the highest bidder.
void LeaveAuctions(ServerCall& call, int user) {
  for (const Json& auction :
       call.db.Rows("select * from auction where status = 'running' and user = ?", {user})) {
    EndWithoutSale(call, auction);
  }
  for (const Json& auction : call.db.Rows(R"(select * from auction where status = 'running'
       and id in (select auction from auction_bid where user = ?))",
                                          {user})) {
    const Json bid = HighestBid(call, auction);
    if (Number(bid, "user") != user) continue;
    // Refund the user's bid, which is the highest. All lower bids have already been refunded, so the bidding
    // starts over.
    ReturnCoins(call, bid);
    call.db.Run("delete from auction_bid where auction = ?", {Number(auction, "id")});
  }
}

}  // namespace

void AddAuctionHistory(ServerCall& call) {
  StartAuction(call, call.user, call.now - 3 * 3600, CardToSpare(call, call.user), false);
  FillMarket(call);
  const Json mostExpensive = call.db.Row(
      R"(select id, price from auction where status = 'running' and not featured and user in collector
         order by price desc, id limit 1)");
  if (mostExpensive.is_null()) return;
  // Bid more than the card's value (half of the buy-now price), so that no collector outbids the user.
  const qint64 coins = Number(mostExpensive, "price") / 2 + 100;
  Give(call, call.user, "coins", int(coins));
  ActAs(call, call.user, call.now, BidOnAuction, {{"bid_coins", coins}},
        {{"auction", Text(mostExpensive, "id")}});
}

void AddAuctions(Calls& calls) {
  calls.db.CreateTables(auctionTables);
  calls.db.ExcludeFromMerge({"auction", "auction_bid"});
  calls.AddTimedRule(AuctionsToBidIn, BidInAuction);
  calls.AddTimedRule(ExpiredAuctions, EndAuction);
  calls.AddTimedRule(FillMarket);
  calls.AddRemovalRule(LeaveAuctions);
  calls.Post("{remoteConfigURLForAuction}", CreateAuction);
  calls.Put("{remoteConfigURLForAuction}", ListMarket);
  calls.Put("{remoteConfigURLForMyAuction}", MyAuctions);
  calls.Delete("{remoteConfigURLForAuction}/:auction/delete", DeleteAuction);
  calls.Post("{remoteConfigURLForAuction}/:auction/bid", BidOnAuction);
  calls.Post("{remoteConfigURLForAuction}/:auction/buyNow", BuyNow);
  calls.Get("{remoteConfigURLForAuction}/:auction",
            [](ServerCall& call) -> Reply { return ShowAuction(call, FindAuction(call)); });
}
