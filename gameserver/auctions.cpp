#include "gameserver/auctions.h"

#include "engine/dice.h"
#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/collection.h"
#include "gameserver/collectors.h"
#include "gameserver/ledger.h"
#include "gameserver/social.h"

namespace {

constexpr int kAuctionsInMarket = 14;  // number of auctions that collectors (simulated users) keep running

constexpr char kAuctionTables[] = R"(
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

// A row of the table "auction".
struct Auction {
  FIELD(qint64, id)
  FIELD(int, user)    // the seller
  FIELD(int, copy)    // the card
  FIELD(int, lowest)  // the minimum bid
  FIELD(int, price)   // the buy-now price
  FIELD(bool, featured)
  FIELD(qint64, created)
  FIELD(qint64, updated)  // when the auction started, received its last bid, or ended
  FIELD(qint64, expires)
  FIELD(QString, status)  // "running", then "completed" if the card was sold, otherwise "expired"
  FIELD(int, sold_for)
};

// A row of the table "auction_bid". The highest bid is deducted from the bidder's balance, and refunded when
// someone outbids them.
struct AuctionBid {
  FIELD(qint64, id)
  FIELD(qint64, auction)
  FIELD(int, user)
  FIELD(int, coins)
  FIELD(QString, status)  // "waiting" until the card is sold, then "successful", "buyer" or "rejected"
};

int SaleFee(int coins) { return coins * kSaleFeePercent / 100; }

Auction FindAuction(ServerCall& call) {
  const auto auction =
      call.db.Find<Auction>("select * from auction where id = ?", {call.PathParameter("auction").toInt()});
  if (!auction) Refuse("Auction not found.", 404);
  return *auction;
}

Auction FindRunningAuction(ServerCall& call) {
  const Auction auction = FindAuction(call);
  if (auction.status != "running") Refuse("This auction has ended.");
  return auction;
}

Json ShowAuction(ServerCall& call, const Auction& auction) {
  const auto userInfo = [&](int id) {
    return call.db.Row("select id || '' as user_id, nick_name, profile_picture from user where id = ?", {id});
  };
  Json bids = Json::array();
  for (const AuctionBid& bid : call.db.All<AuctionBid>(
           "select * from auction_bid where auction = ? order by coins desc, id desc", {auction.id})) {
    bids.push_back({{"_id", QString::number(bid.id)},
                    {"bid_coins", bid.coins},
                    {"status", bid.status},
                    {"user_info", userInfo(bid.user)}});
  }
  Json cards = CardsOnOffer(call, {auction.copy});
  return {{"_id", QString::number(auction.id)},
          {"b_price", auction.lowest},
          {"cur_bid_coins", bids.empty() ? Json(auction.lowest) : bids[0]["bid_coins"]},
          {"buy_now_coins", auction.price},
          {"created_at", auction.created},
          {"updated_at", auction.updated},
          {"expires_at", auction.expires},
          {"status", auction.status},
          {"user_info", userInfo(auction.user)},
          {"is_featured", auction.featured},
          {"card", cards[0]},
          {"bids", std::move(bids)},
          {"sale_fees", SaleFee(auction.sold_for)},
          {"final_coins_trnsfr", auction.sold_for - SaleFee(auction.sold_for)}};
}

QString CardOf(ServerCall& call, const Auction& auction) {
  return Text(CardsOnOffer(call, {auction.copy})[0], "card_name");
}

void NotifyAboutAuction(ServerCall& call, int user, const Auction& auction, const char* type,
                        const QString& text) {
  Notify(call, user, text, {{"t", type}, {"auctionId", QString::number(auction.id)}});
}

Reply CreateAuction(ServerCall& call) {
  const Json& request = call.Attributes();
  const auto cards = request.find("auctioned_cards");
  if (cards == request.end() || !cards->is_array() || cards->size() != 1) Refuse("Pick a card to sell.");
  const qint64 lowest = Number(request, "b_price"), price = Number(request, "sn_price");
  if (lowest <= 0 || price > 1000000) Refuse("This price isn't valid.");
  if (price <= lowest) Refuse("The Buy Now price must be higher than the minimum bid.");
  if (!IsVip(call) && DoneToday(call, call.user, "auction_create") >= kAuctionsPerDay)
    Refuse("You've reached today's auction limit.");
  const bool isFeatured = Number(request, "is_featured");
  Pay(call, kListingFee + isFeatured * kFeatureFee);
  const int copy = Text((*cards)[0], "card_id").toInt();
  call.db.Run(
      R"(insert into auction (user, copy, lowest, price, featured, created, updated, expires)
           values (?, ?, ?, ?, ?, ?, ?, ?))",
      {call.user, copy, lowest, price, isFeatured, call.now, call.now, call.now + kSecondsPerDay});
  const qint64 id = call.db.LastId();
  LockCard(call, copy, call.user, "auction", QString::number(id));
  RecordActivity(call, call.user, "auction_create");
  return ShowAuction(call, call.db.Find<Auction>("select * from auction where id = ?", {id}).value());
}

Reply DeleteAuction(ServerCall& call) {
  const Auction auction = FindRunningAuction(call);
  if (auction.user != call.user) Refuse("This isn't your auction.", 403);
  if (call.db.Number("select count(*) from auction_bid where auction = ?", {auction.id}))
    Refuse("Someone has already placed a bid.");
  UnlockCards(call, "auction", QString::number(auction.id));
  call.db.Run("delete from auction where id = ?", {auction.id});
  return {};
}

std::optional<AuctionBid> HighestBid(ServerCall& call, const Auction& auction) {
  return call.db.Find<AuctionBid>("select * from auction_bid where auction = ? order by coins desc limit 1",
                                  {auction.id});
}

void ReturnCoins(ServerCall& call, const std::optional<AuctionBid>& bid) {
  if (bid) Refund(call, bid->user, bid->coins);
}

// Gives the card to the bidder and the coins to the seller. The bidder has already paid in PlaceBid().
void SellCard(ServerCall& call, const Auction& auction, const AuctionBid& bid, const char* bidStatus) {
  const int seller = auction.user, buyer = bid.user, coins = bid.coins;
  KeepRewards(call, seller);
  TransferCard(call, auction.copy, buyer);
  Give(call, seller, "coins", coins - SaleFee(coins));
  call.db.Run("update auction_bid set status = iif(id = ?, ?, 'rejected') where auction = ?",
              {bid.id, bidStatus, auction.id});
  call.db.Run("update auction set status = 'completed', sold_for = ?, updated = ? where id = ?",
              {coins, call.now, auction.id});
  for (int user : {seller, buyer}) RecordActivity(call, user, "auction_complete");
  const QString card = CardOf(call, auction);
  NotifyAboutAuction(call, seller, auction, "auction_Success",
                     "You sold " + card + " for " + QString::number(coins) + " coins.");
  NotifyAboutAuction(call, buyer, auction, "auction_Success",
                     card + " is yours for " + QString::number(coins) + " coins.");
}

// Deducts a bid from the user's balance, and refunds the previous highest bid.
AuctionBid PlaceBid(ServerCall& call, const Auction& auction, qint64 coins) {
  const auto outbid = HighestBid(call, auction);
  ReturnCoins(call, outbid);
  Pay(call, int(coins));
  call.db.Run("insert into auction_bid (auction, user, coins) values (?, ?, ?)",
              {auction.id, call.user, coins});
  const auto bid = call.db.Find<AuctionBid>("select * from auction_bid where id = ?", {call.db.LastId()});
  call.db.Run("update auction set updated = ? where id = ?", {call.now, auction.id});
  if (outbid && outbid->user != call.user) {
    NotifyAboutAuction(call, outbid->user, auction, "auction_Reject",
                       "You were outbid on " + CardOf(call, auction) + ". Your bid was refunded.");
  }
  return bid.value();
}

Auction FindAuctionToBidOn(ServerCall& call) {
  const Auction auction = FindRunningAuction(call);
  if (auction.user == call.user) Refuse("You can't bid on your own auction.");
  if (IsBlocked(call, auction.user)) Refuse("You can't trade with this collector.", 403);
  return auction;
}

Reply BuyNow(ServerCall& call) {
  const Auction auction = FindAuctionToBidOn(call);
  if (Number(call.Attributes(), "buy_now_price") != auction.price) Refuse("The price has changed.");
  SellCard(call, auction, PlaceBid(call, auction, auction.price), "buyer");
  return {};
}

Reply BidOnAuction(ServerCall& call) {
  const Auction auction = FindAuctionToBidOn(call);
  const auto highest = HighestBid(call, auction);
  const qint64 coins = Number(call.Attributes(), "bid_coins");
  if (coins < auction.lowest) Refuse("Your bid is below the minimum.");
  if (highest && coins <= highest->coins) Refuse("Your bid must be higher than the current bid.");
  // A bid that reaches the buy-now price buys the card.
  if (coins >= auction.price) {
    SellCard(call, auction, PlaceBid(call, auction, auction.price), "buyer");
    return {};
  }
  PlaceBid(call, auction, coins);
  // Replaces the notification about the previous bid. Otherwise, bids would push everything else out of the
  // seller's list.
  UpdateNotification(call, auction.user,
                     NickName(call, call.user) + " bid " + QString::number(coins) + " coins on your " +
                         CardOf(call, auction) + '.',
                     {{"t", "auction_Bid"}, {"auctionId", QString::number(auction.id)}});
  return {};
}

// ---- Auction lists

constexpr char kAuctionMatchesFilter[] =
    R"((?1 = '' or exists (select 1 from copy c where c.id = a.copy
         and c.card_meta_id in (select value from json_each(?1)))))";

Reply ShowAuctions(ServerCall& call, const std::vector<Auction>& auctions) {
  Json list = Json::array();
  for (const Auction& auction : auctions) list.push_back(ShowAuction(call, auction));
  return list;
}

// Lists running auctions, except those of blocked users. If the list is sorted by end time, it is split into
// pages. If it is sorted by price, the first page contains all auctions.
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
           where status = 'running' and (featured or not ?2) and (?3 = 0 or expires * ?4 > ?3 * ?4)
             and user not in (select other from blocked_pair where user = ?7) and )" +
      std::string(kAuctionMatchesFilter) + ") where ?5 or place <= ?6 order by iif(?5, bid * ?4, place), id";
  return ShowAuctions(
      call, call.db.All<Auction>(sql.c_str(), {FilteredDesigns(call), call.Query("featured") == "true", after,
                                               isDescending ? -1 : 1, isByPrice, call.Limit(30), call.user}));
}

// Lists auctions in which the user is the seller or has placed a bid.
Reply MyAuctions(ServerCall& call) {
  static const std::string sql =
      R"(select * from (
           select *, rank() over (order by updated desc) as place from auction a
           where (user = ?2 or exists (select 1 from auction_bid b where b.auction = a.id and b.user = ?2))
             and (?3 = 0 or updated < ?3) and )" +
      std::string(kAuctionMatchesFilter) + ") where place <= ?4 order by place, id desc";
  return ShowAuctions(
      call, call.db.All<Auction>(sql.c_str(), {FilteredDesigns(call), call.user, ParseCursor(call.Query("t")),
                                               call.Limit(30)}));
}

// ---- Scheduled tasks

// Returns whether collectors pay only a fifth of the card's value in this auction, because the seller had
// already started `kAuctionsPaidInFullPerDay` others that day. Auctions without bids from collectors don't
// count.
bool IsOverDailyLimit(ServerCall& call, const Auction& auction) {
  const Day creationDay = Day::Of(auction.created);
  return call.db.Number(
             R"(select count(*) from auction a where user = ? and id < ? and created >= ? and created < ?
                  and exists (select 1 from auction_bid b where b.auction = a.id and b.user in collector))",
             {auction.user, auction.id, creationDay.begins, creationDay.ends}) >= kAuctionsPaidInFullPerDay;
}

// Places a collector's bid if nobody has bid in this auction for `kBiddingPause` seconds and the card is
// worth more than the highest bid. Returns whether a bid was placed.
bool PlaceCollectorBid(ServerCall& call, qint64 id) {
  const auto auction =
      call.db.Find<Auction>("select * from auction where id = ? and status = 'running'", {id});
  if (!auction) return false;
  const auto highest = HighestBid(call, *auction);
  const qint64 time = auction->updated + kBiddingPause;
  const int value = kCoinsPerBaseCard * ValueInBaseCards(call, {auction->copy});
  int worth = value + (auction->featured ? kFeaturedBonus : 0);
  if ((highest && highest->coins >= worth) || time > qMin(call.now, auction->expires - 1)) return false;
  if (IsOverDailyLimit(call, *auction)) worth = value / 5;
  // If the card is worth the buy-now price, buy it immediately.
  const int coins = auction->price <= worth ? auction->price
                    : highest               ? (highest->coins / 100 + 1) * 100
                                            : auction->lowest;
  if (coins > worth) return false;
  // Choose the bidder at random, because otherwise a few collectors would end up with all the cards.
  const Json bidders = call.db.Rows(
      R"(select id from collector where id not in (?1, ?2)
           and id not in (select other from blocked_pair where user = ?1) order by id)",
      {auction->user, highest ? highest->user : 0});
  if (bidders.empty()) return false;
  const qint64 bidder = Number(bidders[Dice{quint64(id + coins)}.Roll(int(bidders.size()))], "id");
  const auto bid = [](ServerCall& bidderCall) {
    // Give the collector the coins for this bid, so that they never run out.
    Give(bidderCall, bidderCall.user, "coins", int(Number(bidderCall.Attributes(), "bid_coins")));
    return BidOnAuction(bidderCall);
  };
  return ActAs(call, bidder, time, bid, {{"bid_coins", coins}}, {{"auction", QString::number(id)}});
}

Json AuctionsToBidIn(ServerCall& call) {
  return call.db.Rows("select id from auction where status = 'running' and updated <= ?",
                      {call.now - kBiddingPause});
}

void BidInAuction(ServerCall& call, const Json& row) {
  // This loop ends, because no collector bids more than the card is worth.
  while (PlaceCollectorBid(call, Number(row, "id"))) continue;
}

// Ends an auction without a sale: refunds the highest bid and part of the listing fee, and unlocks the card.
void EndWithoutSale(ServerCall& call, const Auction& auction) {
  ReturnCoins(call, HighestBid(call, auction));
  UnlockCards(call, "auction", QString::number(auction.id));
  call.db.Run("update auction set status = 'expired', updated = ? where id = ?", {call.now, auction.id});
  Refund(call, auction.user, kListingFee * kNoBidRefundPercent / 100);
}

std::vector<Auction> ExpiredAuctions(ServerCall& call) {
  return call.db.All<Auction>(
      "select * from auction where status = 'running' and expires <= ? order by expires", {call.now});
}

void EndAuction(ServerCall& call, const Auction& auction) {
  ServerCall callAtEnd = call;
  callAtEnd.now = qMax(auction.expires, auction.updated);
  if (const auto bid = HighestBid(call, auction)) return SellCard(callAtEnd, auction, *bid, "successful");
  EndWithoutSale(callAtEnd, auction);
  NotifyAboutAuction(callAtEnd, auction.user, auction, "auction_expired", "Your auction ended with no bids.");
}

// Starts an auction for a user, and gives them the coins for the fees. The minimum bid is about half of the
// card's value.
bool StartAuction(ServerCall& call, int user, qint64 time, const Json& card, bool isFeatured) {
  const qint64 multiplier = Number(card, "multiplier"),
               worth = kCoinsPerBaseCard * multiplier * multiplier + (isFeatured ? kFeaturedBonus : 0);
  Give(call, user, "coins", kListingFee + (isFeatured ? kFeatureFee : 0));
  return ActAs(call, user, time, CreateAuction,
               {{"auctioned_cards", {{{"card_id", card["id"]}}}},
                {"b_price", qMax<qint64>(100, worth / 200 * 100)},
                {"sn_price", worth * 2},
                {"is_featured", isFeatured}});
}

// Lets collectors start auctions until `kAuctionsInMarket` of them are running. Every third card is a base
// card, and every fifth auction is featured.
void FillMarket(ServerCall& call) {
  const qint64 running =
      call.db.Number("select count(*) from auction where status = 'running' and user in collector");
  for (qint64 missing = kAuctionsInMarket - running; missing > 0; --missing) {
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
  for (const Auction& auction :
       call.db.All<Auction>("select * from auction where status = 'running' and user = ?", {user})) {
    EndWithoutSale(call, auction);
  }
  for (const Auction& auction : call.db.All<Auction>(R"(select * from auction where status = 'running'
       and id in (select auction from auction_bid where user = ?))",
                                                     {user})) {
    const auto bid = HighestBid(call, auction);
    if (!bid || bid->user != user) continue;
    // Refund the user's bid, which is the highest. All lower bids have already been refunded, so the bidding
    // starts over.
    ReturnCoins(call, bid);
    call.db.Run("delete from auction_bid where auction = ?", {auction.id});
  }
}

}  // namespace

void AddAuctionHistory(ServerCall& call) {
  StartAuction(call, call.user, call.now - 3 * 3600, CardToSpare(call, call.user), false);
  // Bring the market up to date, because it may not have been used for days.
  const auto letCollectorsBid = [&] {
    for (const Json& auction : AuctionsToBidIn(call)) BidInAuction(call, auction);
  };
  letCollectorsBid();
  for (const Auction& auction : ExpiredAuctions(call)) EndAuction(call, auction);
  FillMarket(call);
  letCollectorsBid();
  // Choose an auction in which a collector has already bid, so that the user has outbid someone.
  const auto mostExpensive = call.db.Find<Auction>(
      R"(select * from auction a where status = 'running' and not featured and user in collector
           and price / 2 >= (select max(coins) from auction_bid where auction = a.id)
           and user not in (select other from blocked_pair where user = ?)
         order by price desc, id limit 1)",
      {call.user});
  if (!mostExpensive) return;
  // Bid more than the card's value (half of the buy-now price), so that no collector outbids the user.
  const int coins = mostExpensive->price / 2 + 100;
  Give(call, call.user, "coins", coins);
  ActAs(call, call.user, call.now, BidOnAuction, {{"bid_coins", coins}},
        {{"auction", QString::number(mostExpensive->id)}});
}

void AddAuctions(Calls& calls) {
  calls.db.CreateTables(kAuctionTables);
  calls.db.ExcludeFromMerge({"auction", "auction_bid"});
  calls.AddScheduledTask(AuctionsToBidIn, BidInAuction);
  calls.AddScheduledTask(ExpiredAuctions, EndAuction);
  calls.AddScheduledTask(FillMarket);
  calls.AddRemovalTask(LeaveAuctions);
  calls.Post("{remoteConfigURLForAuction}", CreateAuction);
  calls.Put("{remoteConfigURLForAuction}", ListMarket);
  calls.Put("{remoteConfigURLForMyAuction}", MyAuctions);
  calls.Delete("{remoteConfigURLForAuction}/:auction/delete", DeleteAuction);
  calls.Post("{remoteConfigURLForAuction}/:auction/bid", BidOnAuction);
  calls.Post("{remoteConfigURLForAuction}/:auction/buyNow", BuyNow);
  calls.Get("{remoteConfigURLForAuction}/:auction",
            [](ServerCall& call) -> Reply { return ShowAuction(call, FindAuction(call)); });
}
