#include "engine/random_numbers.h"
#include "shell/navigation/scene_controller.h"
#include "tests/shopper.h"

// Tests each way to spend or receive something while the connection fails or the coin balance changes. The
// user must receive it exactly once and pay for it exactly once, and the app must show the right numbers.

namespace {

struct TransactionCase {
  const char* name;
  const char* request;
  std::function<void(Phone&)> prepare, submit;
  const char* countQuery;  // SQL query for how many times the user has received the item; "?" is their ID
  int coins;               // expected change in the coin balance
  bool bringsCards = false;
};

void SetActivityCount(Phone& phone, const char* activity, int times) {
  phone.Server().WithDatabase([=](Database& db) {
    db.Run("delete from done where activity = ?", {activity});
    db.Run("insert into done select id, ?, now() / 86400, ? from user where email_id = 'demo@example.com'",
           {activity, times});
  });
}

// Makes a collector (a user whom the server simulates) offer the demo user a card in exchange for one of the
// user's cards.
void ProposeTrade(Phone& phone) {
  phone.Server().WithDatabase([](Database& db) {
    const QString user = db.Text("select id from user where email_id = 'demo@example.com'");
    const QString other = db.Text("select min(id) from collector");
    const auto card = [&](const QString& owner) {
      return db.Text(R"(select json_array(min(id)) from copy where user = ? + 0 and locked_under is null
                        and not vault)",
                     {owner});
    };
    db.Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
              values ('direct', ?, '', ?, ?, now(), now(), now() + 86400))",
           {other.toInt(), card(other), card(user)});
    db.Run(R"(insert into offer (trade, user, gives, takes, turn, updated)
              select id, ?1, wants, gives, ?1, now() from trade order by id desc limit 1)",
           {user.toInt()});
  });
}

// Called by GoogleTest to print the name of a failed case.
void PrintTo(const TransactionCase& transaction, std::ostream* out) { *out << transaction.name; }

const TransactionCase kTransactions[] = {
    {"BuyingAPack", Shopper::kBuy,
     [](Phone& phone) { phone.PlayAsDemo().Tap("STORE").Tap("250", "Rookie Pack").Sees("PROCEED"); },
     [](Phone& phone) { phone.Tap("PROCEED"); }, "select count(*) from sale where user = ?", -250, true},
    {"DailyCoins", "POST /inventory/v6/user/rewards",
     [](Phone& phone) { phone.PlayAsDemo().Tap("REWARDS").Sees("coins of the day"); },
     [](Phone& phone) { phone.Tap("coins of the day"); }, "select daily_next > now() from user where id = ?",
     250},
    {"QuestReward", "GET /quests/",
     [](Phone& phone) {
       SetActivityCount(phone, "pack", 3);
       phone.PlayAsDemo().Tap("QUESTS").Sees("CLAIM");
     },
     [](Phone& phone) { phone.Tap("CLAIM"); },
     "select count(*) from claimed where user = ? and what = 'fresh-air' and time = now() / 86400", 200},
    {"BadgeReward", "PUT /achievements",
     [](Phone& phone) {
       SetActivityCount(phone, "pack", 1);
       phone.Server().WithDatabase(
           [](Database& db) { db.Run("delete from claimed where what not like 'streak/%'"); });
       phone.PlayAsDemo()
           .Sees("GO TO PROFILE")
           .Tap("GO TO PROFILE")
           .Wait(2)
           .Tap("bronze", "COLLECTOR")
           .Wait(1);
     },
     [](Phone& phone) { phone.Tap("CLAIM", "SHARE"); }, "select badges from user where id = ?", 100},
    {"AcceptingATrade", "PUT /trades/v5/new_trade/",
     [](Phone& phone) {
       ProposeTrade(phone);
       phone.PlayAsDemo().Tap("TRADING").Tap("MY TRADES").Wait(2).Tap("ACCEPT").Sees("YES");
     },
     [](Phone& phone) { phone.Tap("YES"); }, "select trades from user where id = ?", 0, true},
    {"StartingAnAuction", "POST /auctions",
     [](Phone& phone) {
       phone.PlayAsDemo().Tap("AUCTIONS").Tap("SELL A CARD").Wait(2).Tap("pick").Wait(1);
       if (phone.IsSeeing("DUPLICATE CARDS")) phone.Tap("pick").Wait(1);
       phone.Tap("200").Wait(1).Tap("go on").Tap("CONFIRM").Wait(1).Sees("NO, THANKS");
     },
     [](Phone& phone) { phone.Tap("NO, THANKS"); }, "select count(*) from auction where user = ?", -20},
    {"PlacingABid", "POST /auctions/",
     [](Phone& phone) {
       // Collectors never bid more than a card is worth, so these high prices keep them from outbidding the
       // user.
       phone.PlayAsDemo().Tap("AUCTIONS").Wait(2).Server().WithDatabase([](Database& db) {
         db.Run("delete from auction_bid");
         db.Run("update auction set lowest = 10000, price = 20000");
       });
       phone.Tap("ALL AUCTIONS").Wait(2).Tap("NO BIDS YET").Wait(1);
       phone.Tap("PLACE BID").Sees("PLACE BID OF 10000");
     },
     [](Phone& phone) { phone.Tap("CONFIRM"); }, "select count(*) from auction_bid where user = ?", -10000},
    {"SpinningTheWheel", "POST /spin-wheel",
     [](Phone& phone) {
       phone.PlayAsDemo().Wait(2).Tap("spin wheel").Wait(1);
       RandomNumbers::Set({0});
     },
     [](Phone& phone) { phone.Tap("SPIN").Wait(6); }, "select count(*) from wheel_turn where user = ?", 50},
    {"BuyingSpins", "POST /spin-purchase",
     [](Phone& phone) {
       phone.Server().WithDatabase([](Database& db) { db.Run("update user set spins = 0"); });
       phone.PlayAsDemo().Wait(2).Tap("spin wheel").Tap("BUY 3 SPINS").Sees("BUY SPIN");
     },
     [](Phone& phone) { phone.Tap("BUY SPIN"); }, "select spins / 3 from user where id = ?", -250},
};

struct Disruption {
  const char* name;
  Fault fault;
  int times = 1;
  int coinChange = 0;  // coins that the user gains or loses while the request is pending
  bool leavesScreen = false;
};
const Disruption kDisruptions[] = {
    {"request lost", Fault::Disconnect},         {"reply lost", Fault::DropReply},
    {"reply lost twice", Fault::DropReply, 2},   {"coins gained", Fault::DropReply, 1, 700},
    {"coins spent", Fault::Disconnect, 1, -700}, {"screen left", Fault::Hang, 1, 0, true}};

class ExactlyOnce : public testing::TestWithParam<TransactionCase> {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Each, ExactlyOnce, testing::ValuesIn(kTransactions),
                         [](const auto& transaction) { return std::string(transaction.param.name); });

TEST_P(ExactlyOnce, TransactionsAreProcessedDespiteConnectionErrors) {
  const TransactionCase& transaction = GetParam();
  for (const Disruption& disruption : kDisruptions) {
    SCOPED_TRACE(disruption.name);
    Phone phone;
    transaction.prepare(phone);
    const char coinsOf[] = "select coins from user where id = ?";
    const int coins = phone.Count(coinsOf), before = phone.Count(transaction.countQuery);
    for (int i = 0; i < disruption.times; ++i) {
      phone.Server().BreakOnce(transaction.request, disruption.fault);
      if (i)
        phone.Tap("RELOAD");
      else
        transaction.submit(phone);
      phone.Wait(1);
    }
    if (disruption.coinChange)
      phone.Server().WithDatabase([&](Database& db) {
        db.Run("update user set coins = coins + ? where id = ?", {disruption.coinChange, Me().user_id});
      });
    if (disruption.leavesScreen) {
      SceneController::Get()->SwitchScene(SceneType::SocialScene);
      phone.Wait(3).Server().EndFaults();
    } else {
      phone.Tap("RELOAD");
    }
    phone.Wait(4);
    if (phone.IsSeeing("SKIP")) EndOpening(phone);
    phone.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(phone.Count(transaction.countQuery), before + 1);
    EXPECT_EQ(phone.Count(coinsOf), coins + transaction.coins + disruption.coinChange);
    const Score& score = Me().score;
    EXPECT_EQ(score.coins, phone.Count(coinsOf));
    if (transaction.bringsCards) {
      EXPECT_EQ(score.cards, phone.Count("select count(*) from copy where user = ?"));
    }
  }
}
