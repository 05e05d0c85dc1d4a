#include <QQmlComponent>

#include "api/me.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "gameserver/auctions.h"
#include "gameserver/core/database.h"
#include "gameserver/ledger.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"
#include "trading/auctions/auction_confirmation.h"
#include "trading/auctions/auction_creation.h"

TEST(CoinWheel, EmitsOneSignalPerChange) {
  Hand hand;
  Stage stage{{540, 960}};
  stage.Window()->show();
  QQmlComponent component(stage.Qml());
  component.setData("import Auctions; CoinWheel { y: 300; width: 500; height: 620 }", {});
  auto* wheel = qobject_cast<AuctionCoinScroll*>(component.create());
  ASSERT_TRUE(wheel) << component.errorString().toStdString();
  wheel->setParentItem(stage.Canvas());
  std::vector<int> emitted;
  QObject::connect(wheel, &AuctionCoinScroll::scrollMoved, [&](int coins) { emitted.push_back(coins); });
  wheel->SetValues(PricesFrom(100), 500);
  EXPECT_EQ(emitted, std::vector{500});

  const struct {
    std::function<void()> move;
    std::vector<int> emitted;
  } moves[] = {
      {[&] { hand.Tap("700"); }, {700}},
      {[&] { hand.Tap("700"); }, {}},
      {[&] {
         hand.Swipe("700", {0, 60});
       },
       {600}},
      {[&] {
         hand.Swipe("600", {0, 30});
       },
       {}},  // the swipe is too short, so the picker snaps back
      {[&] { wheel->MoveTo(int(wheel->Values().size()) - 1); }, {10000}},
      {[&] { wheel->SetValues(PricesFrom(300), 300); }, {300}},
      {[&] { wheel->SetValues({}, 300); }, {0}},
  };
  for (const auto& [move, expected] : moves) {
    emitted.clear();
    move();
    hand.Wait(1.5);
    EXPECT_EQ(emitted, expected);
    EXPECT_EQ(wheel->SelectedCoinValue(), emitted.empty() ? wheel->SelectedCoinValue() : emitted[0]);
  }
}

namespace {

constexpr auto kCreate = "POST /auctions";

int Coins(Phone& phone) { return phone.Count("select coins from user where id = ?"); }
int CountAuctions(Phone& phone) { return phone.Count("select count(*) from auction where user = ?"); }

void PickCardToSell(Phone& phone) {
  phone.Tap("SELL A CARD").Wait(2).Tap("pick").Wait(1);
  if (phone.IsSeeing("DUPLICATE CARDS")) phone.Tap("pick").Wait(1);
}

// Prepares an auction with a minimum bid of 200 coins and a "buy now" price of 300, but doesn't confirm it.
void PrepareAuction(Phone& phone) {
  PickCardToSell(phone);
  phone.Tap("200").Wait(1).Tap("go on").Sees("YOUR AUCTION");
  QStringList texts;
  for (const auto* label : FindBelow<AuctionConfirmation>(Stage::Get()->Canvas())->findChildren<Label*>())
    texts << label->Text();
  EXPECT_TRUE(texts.join('|').contains("MINIMUM BID|Z|200|BUY NOW|Z|300|")) << qPrintable(texts.join('|'));
}

}  // namespace

TEST(AuctionSelling, FeesAreChargedOnlyOncePerAuction) {
  Phone phone;
  phone.PlayAsDemo().Tap("AUCTIONS").Wait(2).Picture("hub");
  phone.Tap("SELL A CARD").Wait(2).Picture("cards");
  // The tutorial continues until the user has set both prices.
  const QString lastHint = "SET YOUR BUY NOW PRICE";
  phone.Tap("pick").Wait(1).Picture("lowest").Tap("200").Wait(1).Picture("price").Sees(lastHint);
  EXPECT_EQ(FindBelow<AuctionCreation>(Stage::Get()->Canvas())->sellScroll->SelectedCoinValue(), 300)
      << "above the minimum bid";
  phone.Tap("500").Wait(1).DoesNotSee(lastHint);
  phone.Tap("go on").Wait(1).Picture("summary").Tap("CONFIRM").Wait(1).Picture("feature").Back().Back().Wait(
      1);

  const struct {
    const char* what;
    std::function<void()> end;
    int cost, auctions;
  } cases[] = {
      {"edited", [&] { phone.Tap("EDIT").Wait(1).Sees("MINIMUM BID").Back(); }, 0, 0},
      {"the offer to feature it is closed", [&] { phone.Tap("CONFIRM").Tap("close").Wait(1).Back(); }, 0, 0},
      {"listed", [&] { phone.Tap("CONFIRM").Tap("NO, THANKS"); }, 20, 1},
      {"confirmed by a double tap, which must not reach FEATURE IT",
       [&] {
         const QPointF confirm(1067, 1763);
         phone.Sees("CONFIRM").Wait(1).GetHand().TapAt(confirm);
         // taking the screenshot updates the layout, so the FEATURE IT pop-up is open before the second half
         // of the double tap
         phone.Picture("confirmed").Wait(0.1).GetHand().TapAt(confirm);
         phone.Tap("NO, THANKS");
       },
       20, 1},
      {"featured",
       [&] {
         phone.Tap("CONFIRM")
             .Sees("70 COINS")
             .Sees(QString("up to %1 coins more").arg(kFeaturedBonus))
             .Wait(1);
         Me().score.coins = 89;
         phone.Tap("FEATURE IT").Wait(1).Back().Wait(1);  // closes the pop-up that sells coins
         Me().score.coins = 90;
         phone.Tap("FEATURE IT");
       },
       90, 1},
      {"refused",
       [&] {
         phone.Server().BreakOnce(kCreate, Fault::Refuse, 400);
         phone.Tap("CONFIRM").Tap("NO, THANKS").Tap("OK").Wait(1).Sees("MINIMUM BID").Back();
       },
       0, 0},
      {"request lost",
       [&] {
         phone.Server().BreakOnce(kCreate, Fault::Disconnect);
         phone.Tap("CONFIRM").Tap("FEATURE IT").Tap("RELOAD");
       },
       90, 1},
      {"reply lost",
       [&] {
         phone.Server().BreakOnce(kCreate, Fault::DropReply);
         phone.Tap("CONFIRM").Tap("NO, THANKS").Tap("RELOAD");
       },
       20, 1},
  };
  for (const auto& [what, end, cost, auctions] : cases) {
    SCOPED_TRACE(what);
    const int coins = Coins(phone), before = CountAuctions(phone);
    PrepareAuction(phone);
    end();
    phone.Wait(2).Sees("MY AUCTIONS");
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Coins(phone), coins - cost);
    EXPECT_EQ(Me().score.coins, Coins(phone));
    phone.Sees(QString::number(Coins(phone)));
    EXPECT_EQ(CountAuctions(phone), before + auctions);
  }
  const QByteArray log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  EXPECT_TRUE(log.contains(R"("Featured":"True","MinimumBid":"200")") && log.contains(R"("BuyPrice":"300")"));
}

// Collectors (users simulated by the server) pay up to 900 coins for each of these cards, and up to 1000 if
// the auction is featured.
TEST(AuctionSelling, SuggestionsFitTheCardsValue) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("update design set multiplier = 3"); });
  phone.PlayAsDemo().Tap("AUCTIONS").Wait(2);
  const struct {
    const char* what;
    int minimumBid, price;
    bool canBeFeatured;
  } cases[] = {{"suggested prices", 100, 1800, true},
               {"a collector buys the card right away", 100, 900, false},
               {"only featured cards bring that much", 1000, 1800, true},
               {"no collector bids that much", 1100, 1800, false}};
  for (const auto& [what, minimumBid, price, canBeFeatured] : cases) {
    SCOPED_TRACE(what);
    PickCardToSell(phone);
    phone.Tap("go on").Wait(1);
    const auto* view = FindBelow<AuctionCreation>(Stage::Get()->Canvas());
    EXPECT_EQ(view->sellScroll->SelectedCoinValue(), 1800);
    for (const auto& [wheel, coins] : {std::pair(view->baseScroll, minimumBid), {view->sellScroll, price}})
      wheel->MoveTo(int(std::ranges::find(wheel->Values(), coins) - wheel->Values().begin()));
    phone.Wait(1).Tap("go on").Tap("CONFIRM").Wait(2);
    EXPECT_EQ(phone.IsSeeing("FEATURE IT"), canBeFeatured);
    if (canBeFeatured) phone.Tap("NO, THANKS").Wait(2);
    EXPECT_EQ(phone.Count("select price from auction where user = ? order by id desc"), price);
  }
}

TEST(AuctionSelling, ExplainsWhyUsersCannotStartAnAuction) {
  Phone phone;
  phone.PlayAsDemo().Tap("AUCTIONS").Wait(2);
  phone.Sees("AN AUCTION FOR  20  COINS\nFEATURE AN AUCTION FOR  70  COINS\nAUCTION SALE FEE:  5% OF");
  UserDetailsResponseModel& user = Me();
  const auto& rules = user.auctionBaseData;
  // The user has just enough coins for one more auction, which is the last one allowed today.
  user.score.coins = rules.listing_fees;
  user.auctionBaseData.todays_count = rules.per_day_limit - 1;
  phone.Tap("SELL A CARD").Sees("LISTING FEE").Sees("Z 20").Back().Wait(1);
  user.score.cards = 0;
  phone.Tap("SELL A CARD").Sees("NO CARDS ARE AVAILABLE").Tap("OK").Wait(1);
  user.score.coins = rules.listing_fees - 1;
  phone.Tap("SELL A CARD").Sees("COINS").Wait(1).Picture("too-poor").Back().Wait(1);
  phone.Server().WithDatabase([](Database& db) {
    db.Run("insert into done select id, 'auction_create', now() / 86400, ? from user where email_id = ?",
           {kAuctionsPerDay, "demo@example.com"});
  });
  user.auctionBaseData.todays_count = rules.per_day_limit;
  phone.Tap("SELL A CARD").Sees("DAILY AUCTION LIMIT REACHED").Picture("limit").Tap("OK").Back().Wait(1);
  phone.Server().Advance(24 * 3600 * 1000);  // the screen stays open overnight
  phone.Server().BreakOnce("GET /user/v4/user", Fault::Refuse);
  phone.Tap("SELL A CARD").Sees("The server says no").Tap("OK").Wait(1).DoesNotSee("LIMIT");
  phone.Tap("SELL A CARD").Sees("LISTING FEE");
}

// The seller and the buyer each have their own device.
TEST(AuctionSelling, HighestBidderGetsTheCardAfterADay) {
  Phone phone;
  phone.PlayAsDemo();
  const int sellerCoins = Coins(phone);
  phone.Tap("AUCTIONS").Tap("SELL A CARD").Wait(2).Tap("pick").Wait(1).Tap("go on").Wait(1);
  phone.Swipe("400", {0, -1200}).Wait(1).Picture("dear").Tap("go on").Tap("CONFIRM").Tap("FEATURE IT");
  phone.Sees("MY AUCTIONS").Wait(1);
  QString card;
  int copy = 0;
  phone.Server().WithDatabase([&](Database& db) {
    const Json row = db.Row(R"(select copy, card_name from auction join copy on copy.id = copy
                               join design using (card_meta_id) order by auction.id desc limit 1)");
    copy = row["copy"];
    card = QString::fromStdString(row["card_name"]);
    db.Run("update design set multiplier = 3 where card_name = ?", {card});
  });
  const auto ownsCard = [&] { return phone.Count("select user = ? from copy where id = ?", {copy}); };

  const auto bid = [&] { phone.ScrollTo(card).Tap(card).Tap("PLACE BID").Tap("CONFIRM").Wait(3); };
  phone.Take("buyer").PlayAs("NetRipper").Tap("AUCTIONS").Tap("ALL AUCTIONS").Wait(1).Picture("featured");
  const int buyerCoins = Coins(phone);
  bid();
  EXPECT_EQ(Coins(phone), buyerCoins - 100);
  phone.Server().Advance(3600 * 1000);
  phone.Back().Tap("ALL AUCTIONS").Wait(1);
  EXPECT_EQ(Coins(phone), buyerCoins) << "others have bid more";
  bid();
  const int price = buyerCoins - Coins(phone);
  EXPECT_GT(price, 100);
  phone.Server().Advance(24 * 3600 * 1000);
  phone.Tap("ALBUM").Tap("YES").Tap("ALL CARDS").Sees(card).Wait(1).Picture("bought");
  EXPECT_TRUE(ownsCard());

  phone.Take().Tap("AUCTIONS").Tap("MY AUCTIONS").Tap(card).Sees("Successfully Completed").Tap("OK").Back();
  EXPECT_FALSE(ownsCard());
  EXPECT_EQ(Coins(phone), sellerCoins - 90 + price - price * 5 / 100);
  phone.Tap(card).Sees("BUYER").Wait(1).DoesNotSee("Successfully");
}

TEST(AuctionSelling, CanStartFromTheFullCardView) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Tap("ALL CARDS").Wait(2);
  phone.GetHand().TapAt({300, 1000});
  phone.Wait(1).Tap("AUCTION").Sees("MINIMUM BID");
  phone.Wait(1).DoesNotSee("BUY NOW").Picture("proposed");
  // A double tap on the button "go on" counts as a single tap, but on the price "300", it counts as two.
  EXPECT_TRUE(phone.GetHand().DoubleTap("go on"));
  phone.Sees("BUY NOW").Wait(1).DoesNotSee("YOUR AUCTION");
  EXPECT_TRUE(phone.GetHand().DoubleTap("300"));
  phone.Wait(1);
  EXPECT_EQ(FindBelow<AuctionCreation>(Stage::Get()->Canvas())->sellScroll->SelectedCoinValue(), 400);
  phone.Tap("slot 1").Sees("CHOOSE A CARD TO SELL").Wait(1).Picture("taken-out");
  phone.Back().Tap("SELL A CARD").Sees("CHOOSE A CARD TO SELL");

  // The user has now set both prices once, so the tutorial is over.
  phone.Back().Tap("ALBUM").Tap("YES").Tap("ALL CARDS").Wait(2);
  phone.GetHand().TapAt({300, 1000});
  phone.Wait(1).Tap("AUCTION").Sees("MINIMUM BID").Sees("BUY NOW").Wait(1).Picture("both-prices");

  // If the card won't be paid in full, featuring it wouldn't help, so the app doesn't offer that.
  Me().auctionBaseData.todays_count = kAuctionsPaidInFullPerDay;
  const int auctions = CountAuctions(phone);
  phone.Tap("go on").Sees("You've already started 10 auctions today");
  phone.Tap("CONFIRM").Wait(2).DoesNotSee("FEATURE YOUR AUCTION");
  EXPECT_EQ(CountAuctions(phone), auctions + 1);
}
