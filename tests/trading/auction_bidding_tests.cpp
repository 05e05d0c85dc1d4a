#include "api/me.h"
#include "api/models/auction.h"
#include "api/server_clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"
#include "trading/auctions/auction_bids_view.h"
#include "trading/auctions/auction_cell.h"

namespace {

constexpr auto kBuy = "POST /auctions/";

// Signs in as the demo user, prepares an auction to bid on, and opens the list of all auctions.
class Bidder {
 public:
  explicit Bidder(Phone& phone) : phone_(phone) {
    phone.PlayAsDemo();
    id_ = Me().user_id;
    phone.Server().WithDatabase([&](Database& db) {
      const Json row = db.Row(
          R"(select a.id, a.price, a.copy, card_name from auction a join copy c on c.id = a.copy
             join design d on d.card_meta_id = c.card_meta_id where a.status = 'running' order by a.expires limit 1)");
      auction = row["id"];
      copy_ = row["copy"];
      card = QString::fromStdString(row["card_name"]);
      // Another user has the highest bid: 400 coins, far below the "buy now" price.
      price = 2000;
      db.Run("update auction set lowest = 100, price = ? where id = ?", {price, auction});
      db.Run("delete from auction_bid where auction = ?", {auction});
      db.Run(R"(insert into auction_bid (auction, user, coins)
                select id, (select max(u.id) from user u where u.id not in (auction.user, ?)), 400 from auction where id = ?)",
             {id_, auction});
    });
    phone.Tap("AUCTIONS").Tap("ALL AUCTIONS").Wait(1).Tap("ALL").Wait(2);
  }

  int auction = 0, price = 0;
  QString card;

  const QString& Id() const { return id_; }
  int Coins() const { return Number("select coins from user where id = ?", id_); }
  bool IsNotifiedOfHigherBid() const {
    return Number("select count(*) from note where user = ? and others like '%auction_Reject%'", id_);
  }
  bool HasCard() const { return Number("select user from copy where id = ?", copy_) == id_.toInt(); }
  void ExpectSettled() const {
    phone_.Wait(1);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Me().score.coins, Coins());
    phone_.Sees(QString::number(Coins()));
  }

 private:
  int Number(const char* sql, const QVariant& id) const {
    return phone_.Server().WithDatabase([&](Database& db) { return int(db.Number(sql, {id})); });
  }
  Phone& phone_;
  QString id_;
  int copy_ = 0;
};

}  // namespace

// The status in an auction's row depends on how the auction ended, and on whether the user was its seller,
// its buyer or neither.
TEST(AuctionBidding, TheListShowsTheStatusOfEachAuction) {
  const Phone phone;
  const QString me = "me", other = "other";
  UserDetailsResponseModel user;
  user.user_id = me;
  GameManager::GetInstance()->dataHandler->SetLocalUserDetails(user);
  ServerClock::Set(2'000'000'000);
  const auto bid = [](const QString& userId, const char* status) {
    AuctionBids placed;
    placed.user_info.user_id = userId;
    placed.status = status;
    return placed;
  };
  const struct {
    const char* what;
    QString seller, status;
    int secondsLeft;
    std::vector<AuctionBids> bids;
    const char *statusText, *count;
  } cases[] = {
      {"running", other, "running", 3723, {}, "01:02:03", "NO BIDS YET"},
      {"running for a whole day", other, "running", 86400, {bid(me, "waiting")}, "24:00:00", "01 BID"},
      {"over without a bid", other, "running", -5, {}, "EXPIRED", "NO BIDS YET"},
      {"over, but the server hasn't confirmed it yet",
       other,
       "running",
       0,
       {bid(me, "waiting"), bid(other, "waiting")},
       "VALIDATING",
       "02 BIDS"},
      {"deleted", other, "expired", 500, {}, "EXPIRED", "NO BIDS YET"},
      {"bought early", other, "completed", 500, {bid(me, "buyer")}, "COMPLETED", "01 BID"},
      {"won",
       other,
       "completed",
       -5,
       {bid(other, "rejected"), bid(me, "successful")},
       "COMPLETED",
       "02 BIDS"},
      {"sold", me, "completed", -5, {bid(other, "successful")}, "COMPLETED", "01 BID"},
      {"lost",
       other,
       "completed",
       -5,
       {bid(other, "successful"), bid(me, "rejected")},
       "COMPLETED-\nBID DECLINED",
       "02 BIDS"},
  };
  auto* row = Templates::Create<AuctionCell>("Prefabs/Auction/AuctionCell", Stage::Get()->Canvas());
  ASSERT_TRUE(row);
  for (const auto& [what, seller, status, secondsLeft, bids, statusText, count] : cases) {
    AuctionData auction;
    auction.user_info.user_id = seller;
    auction.status = status;
    auction.expires_at = ServerClock::Now() + secondsLeft;
    auction.bids = bids;
    row->Load(auction);
    EXPECT_EQ(row->status->property("text").toString().toStdString(), statusText) << what;
    EXPECT_EQ(row->property("bidCount").toString().toStdString(), count) << what;
    EXPECT_TRUE(phone.IsSeeing(bids.empty() ? "MINIMUM BID" : "CURRENT BID")) << what;
    EXPECT_FALSE(phone.IsSeeing(bids.empty() ? "CURRENT BID" : "MINIMUM BID")) << what;
  }
  for (const int secondsLeft : {3600, 3601}) {
    AuctionData auction;
    auction.expires_at = ServerClock::Now() + secondsLeft;
    row->Load(auction);
    EXPECT_EQ(row->status->property("isUrgent").toBool(), secondsLeft == 3600);
  }
}

// The picker starts at the lowest valid bid and ends at the "buy now" price.
TEST(AuctionBidding, BidPickerOffersOnlyValidAmounts) {
  const struct {
    int lowest, price;
    std::vector<int> bids, offers;
  } cases[] = {
      {100, 300, {}, {100, 200, 300}},
      {100, 400, {150, 100}, {200, 300, 400}},
      {100, 5500, {3100}, {3200, 4000, 5000, 5500}},
      {100, 250, {200}, {250}},
      {9000, 20000, {12000}, {20000}},
  };
  for (const auto& [lowest, price, bids, offers] : cases) {
    AuctionData auction;
    auction.b_price = lowest;
    auction.buy_now_coins = price;
    for (int coins : bids) auction.bids.emplace_back().bid_coins = coins;
    EXPECT_EQ(AuctionBidsView::BidsFor(auction), offers) << "up to " << price;
  }
}

TEST(AuctionBidding, BuyNowChargesTheUserOnce) {
  Phone phone;
  const Bidder bidder(phone);
  const int coins = bidder.Coins();
  const QString buy = "BUY NOW FOR " + QString::number(bidder.price);
  phone.Picture("auctions-all").Sees("CURRENT BID BUY NOW").Sees("400 Z 2000").Sees("01 BID");
  phone.Tap(bidder.card).Sees(buy).Sees("YOU NEED IT").Wait(1).Picture("auction");
  EXPECT_TRUE(phone.GetHand().Texts().join('|').contains("|CURRENT BID|Z|400|BUY NOW|2000|"));
  Me().score.coins = bidder.price - 1;
  phone.Tap(buy).Wait(1).DoesNotSee("YOU ARE ABOUT TO BUY").Picture("too-poor").Back().Wait(1);
  Me().score.coins = bidder.price;
  phone.Tap(buy).Sees("YOU ARE ABOUT TO BUY CARD IN AUCTION FOR 2000 COINS").Tap("CANCEL").Wait(1);
  Me().score.coins = coins;
  // A bid of the full "buy now" price buys the card immediately.
  AuctionCoinScroll* wheel = FindBelow<AuctionBidsView>(Stage::Get()->Canvas())->bidScroll;
  wheel->MoveTo(int(wheel->Values().size()) - 1);
  phone.Wait(1).Tap("PLACE BID").Sees("YOU ARE ABOUT TO BUY CARD").Tap("CANCEL").Wait(1);
  phone.Tap(buy).Sees("YOU ARE ABOUT TO BUY").Wait(0.5).Picture("auction-buy").DoesNotSee(buy);
  phone.Tap("CANCEL").Sees(buy).Tap(buy).Sees("YOU ARE ABOUT TO BUY").Back().Sees(buy);
  bidder.ExpectSettled();
  EXPECT_EQ(bidder.Coins(), coins);

  phone.Server().BreakOnce(kBuy, Fault::DropReply);
  phone.Tap(buy)
      .Tap("CONFIRM")
      .Tap("RELOAD")
      .Sees("CARD HAS BEEN ADDED")
      .Wait(1)
      .Picture("auction-bought")
      .Tap("OK");
  phone.Sees("MY AUCTIONS");
  bidder.ExpectSettled();
  EXPECT_TRUE(bidder.HasCard());
  EXPECT_EQ(bidder.Coins(), coins - bidder.price) << "paid once";
}

TEST(AuctionBidding, BuyNowFailsIfTheAuctionIsOver) {
  Phone phone;
  const Bidder bidder(phone);
  const int coins = bidder.Coins();
  const QString buy = "BUY NOW FOR " + QString::number(bidder.price);
  phone.Tap(bidder.card).Tap(buy).Sees("CONFIRM");
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("update auction set status = 'completed' where id = ?", {bidder.auction});
  });
  phone.Tap("CONFIRM").Sees("This auction has ended").Tap("OK").Sees("AUCTION DETAILS").Wait(1);
  phone.Picture("auction-missed").DoesNotSee(buy).DoesNotSee("Successfully");
  bidder.ExpectSettled();
  EXPECT_EQ(bidder.Coins(), coins);
}

// The user is outbid before their first bid arrives. Later, they have the highest bid and raise it, which
// costs only the difference.
TEST(AuctionBidding, UsersPayOnlyForTheirHighestBid) {
  Phone phone;
  const Bidder bidder(phone);
  const int coins = bidder.Coins();
  phone.Tap(bidder.card).Wait(1);
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("update auction_bid set coins = 500 where auction = ? and coins = 400", {bidder.auction});
  });
  phone.Tap("PLACE BID").Sees("PLACE BID OF 500").Tap("CONFIRM").Sees("must be higher").Tap("OK").Sees("600");
  bidder.ExpectSettled();
  EXPECT_EQ(bidder.Coins(), coins);

  phone.Server().BreakOnce(kBuy, Fault::DropReply);
  phone.Tap("PLACE BID")
      .Sees("PLACE BID OF 600")
      .Tap("CONFIRM")
      .Tap("RELOAD")
      .Sees("DemoPlayer")
      .Picture("bid-placed")
      .Sees("FEATURED")
      .Sees("600 Z 2000");
  bidder.ExpectSettled();
  EXPECT_EQ(bidder.Coins(), coins - 600);
  phone.Server().WithDatabase(
      [&](Database& db) { db.Run("update user set coins = 100 where id = ?", {bidder.Id()}); });
  phone.Tap(bidder.card)
      .Sees("DemoPlayer BEST BID Z 600")
      .DoesNotSee("BEST BID Z 500")
      .Tap("PLACE BID")
      .Sees("YOU ALREADY HAVE THE BEST BID.\nYOU ARE ABOUT TO PLACE BID OF 700")
      .Tap("CONFIRM")
      .Wait(2);
  bidder.ExpectSettled();
  EXPECT_EQ(bidder.Coins(), 0);
  EXPECT_FALSE(bidder.IsNotifiedOfHigherBid()) << "the user only raised their own bid";
  const QByteArray log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  EXPECT_TRUE(log.contains(R"("BidAmount":"700","CoinBalance":"0")")) << log.right(500).data();
}

// The picker keeps the selected amount as long as it is a valid bid.
TEST(AuctionBidding, NewBidsFromOthersAppearWhileTheScreenIsOpen) {
  Phone phone;
  const Bidder bidder(phone);
  phone.Tap(bidder.card).Sees("400").Tap("600").Wait(1).Tap("700").Wait(1).Tap("800").Wait(1);
  const auto bid = [&](int coins) {
    phone.Server().WithDatabase([&](Database& db) {
      db.Run(
          "insert into auction_bid (auction, user, coins) select auction, user, ? from auction_bid where "
          "auction = ? limit 1",
          {coins, bidder.auction});
      db.Run("update auction set expires = now() + 1800, updated = now() where id = ?", {bidder.auction});
    });
  };
  bid(600);
  phone.Sees("00:29").Wait(0.3).Picture("outbid").Tap("PLACE BID").Sees("PLACE BID OF 800").Tap("CANCEL");
  bid(800);
  phone.Wait(12).Tap("PLACE BID").Sees("PLACE BID OF 900");
}

TEST(AuctionBidding, ReopeningATabReloadsItsAuctionsOnce) {
  Phone phone;
  const Bidder bidder(phone);
  phone.Tap("FEATURED").Wait(1);
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("update auction set status = 'completed' where id = ?", {bidder.auction});
  });
  phone.Tap("ALL").Wait(1).DoesNotSee(bidder.card).Tap("FEATURED").Wait(1);
  const auto isListRequest = [](const TestServer::Request& request) {
    return request.path.startsWith("/auctions?");
  };
  EXPECT_EQ(std::ranges::count_if(phone.Server().Requests(), isListRequest), 5);
}

// The user has three auctions: they delete one, one ends without a bid, and in one the card is sold.
TEST(AuctionBidding, SellersSeeTheResultPopUpOnlyOnce) {
  Phone phone;
  const Bidder seller(phone);
  QStringList cards;
  phone.Server().WithDatabase([&](Database& db) {
    for (const int lowest : {5000, 9000, 100}) {
      const Json copy = db.Row(
          R"(select c.id, card_name from copy c join design d on d.card_meta_id = c.card_meta_id
             where user = ? and locked_under is null order by multiplier desc, c.id limit 1)",
          {seller.Id()});
      const int id = copy["id"];
      cards << QString::fromStdString(copy["card_name"]);
      db.Run(R"(insert into auction (user, copy, lowest, price, featured, created, updated, expires)
                values (?, ?, ?, 10000, ?, now(), now(), now() + 86400))",
             {seller.Id(), id, lowest, lowest == 5000});
      db.Run("update copy set locked_under = 'auction', locked_by = last_insert_rowid() where id = ?", {id});
    }
  });
  phone.Back().Tap("MY AUCTIONS").Wait(1).Picture("auctions-mine");
  phone.Tap(cards[0])
      .Sees("No one has bid yet")
      .Sees("YOU HAVE IT")
      .Sees("MINIMUM BID")
      .Wait(1)
      .Picture("auction-mine");
  phone.Tap("DELETE AUCTION").Sees("LOSE YOUR LISTING FEE AND FEATURE FEE").Tap("CANCEL");
  phone.Server().BreakOnce("DELETE /auctions/", Fault::DropReply);
  phone.Tap("DELETE AUCTION").Tap("PROCEED").Tap("RELOAD").Sees("SELL A CARD");

  // An auction with bids can't be deleted.
  phone.Server().Advance(600 * 1000);
  phone.Tap("MY AUCTIONS").Wait(1).Tap(cards[2]).Sees("BEST BID").DoesNotSee("DELETE AUCTION").Back().Back();

  phone.Server().Advance(25 * 3600 * 1000);
  phone.Tap("MY AUCTIONS").Wait(1).DoesNotSee(cards[0]).Picture("auctions-ended");
  phone.Tap(cards[1])
      .Sees("50% Auction listing fee \nhas been refunded")
      .Wait(0.5)
      .Picture("auction-expired");
  phone.Tap("OK").Back();
  const int sold = phone.Server().WithDatabase([&](Database& db) {
    return int(
        db.Number("select sold_for from auction where user = ? order by id desc limit 1", {seller.Id()}));
  });
  phone.Tap(cards[2]).Sees("Successfully Completed").Wait(0.5).Picture("auction-sold");
  phone.Sees(QString("Price - %1 COINS\nAuction Cut - %2 COINS\nCoins Transferred - %3 COINS")
                 .arg(sold)
                 .arg(sold * 5 / 100)
                 .arg(sold - sold * 5 / 100));
  phone.Tap("OK").Back();
  phone.Tap(cards[2])
      .Sees("BUYER")
      .Sees("DECLINED")
      .Wait(1)
      .Picture("auction-over")
      .DoesNotSee("Successfully");
  seller.ExpectSettled();
}
