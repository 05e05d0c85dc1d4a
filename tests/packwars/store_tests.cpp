/*
 * Drives the pack store and the battle summary through a simulated phone and compares what the
 * screen shows with rows in the test server's database. AddBattle writes a finished battle
 * straight into that database, so the summary can be opened without playing one. The purchase test
 * runs a table of sales on one user, so coins, packs and faults carry over from row to row, and it
 * checks differences instead of absolute counts. The last test follows a single free pack from the
 * store to the lobby, into MY PACKS and back.
 */
#include "packwars/packwar_store_view.h"
#include "packwars/packwars_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "tests/last_event.h"
#include "tests/warrior.h"

namespace {

// Adds a finished battle against a collector (a simulated user), and returns its ID. Each letter in `rounds`
// is the result of one round for the user: W (won), L (lost) or D (tied).
QString AddBattle(Phone& phone, const QString& rounds) {
  QString battle;
  phone.Server().WithDatabase([&](Database& db) {
    const int user = Me().user_id.toInt();
    const int other = int(db.Number("select min(id) from collector where id <> ?", {user}));
    db.Run(R"(insert into battle (offer, one, two, joined, created, until, ended, seen_one)
              values ('5903', ?, ?, 1, now(), now(), now(), 1))",
           {user, other});
    // Read the ID before the rounds are added, since those inserts could change what LastId
    // returns.
    battle = QString::number(db.LastId());
    // Round n takes the copy n * 7 places from the newest for the user and from the oldest for the
    // opponent, so round 2 skips 14 rows. BattleSummaryShowsTheResult repeats this arithmetic, so
    // change both together. A tie is stored with winner 0.
    for (int i = 0; i < rounds.size(); ++i)
      db.Run(R"(insert into battle_round values (?1, ?2,
                  (select id from copy order by id desc limit 1 offset ?2 * 7),
                  (select id from copy order by id limit 1 offset ?2 * 7),
                  'strength', 'hands', ?3))",
             {battle.toInt(), i + 1,
              rounds[i] == 'W'   ? user
              : rounds[i] == 'L' ? other
                                 : 0});
  });
  return battle;
}

}  // namespace

TEST(PackWarsStore, BattleSummaryShowsTheResult) {
  Warrior warrior;
  Phone& phone = warrior.phone;
  phone.Tap("PACK WARS").Sees("START PACK BATTLE");
  // GetSummary is called on the landing view directly, so PACK WARS must already be open. The flag
  // decides whether BATTLE AGAIN is offered.
  const auto show = [&](const char* rounds, bool canPlayAgain) {
    PackwarsViewController::Get()->landing->GetSummary(AddBattle(phone, rounds), canPlayAgain);
    phone.Sees("BATTLE SUMMARY").Wait(0.5);
  };
  // Sides list the losses before the wins and leave out a side with no rounds, unless both are
  // zero. WLDLW has two wins, two losses and a tie, so it is a draw, while a single win is enough
  // in DWDDD.
  const struct {
    const char *rounds, *result, *status;
    QStringList sides;
  } battles[] = {{"WWLWL", "YOU WON", "Won", {"2 ROUNDS LOST", "3 ROUNDS WON"}},
                 {"LWLDL", "YOU LOST", "Lost", {"3 ROUNDS LOST", "1 ROUND WON"}},
                 {"WLDLW", "GAME DRAWN", "Draw", {"2 ROUNDS LOST", "2 ROUNDS WON"}},
                 {"DWDDD", "YOU WON", "Won", {"1 ROUND WON"}},
                 {"LLLLL", "YOU LOST", "Lost", {"5 ROUNDS LOST"}},
                 {"DDDDD", "GAME DRAWN", "Draw", {"0 ROUNDS WON"}}};
  for (const auto& [rounds, result, status, sides] : battles) {
    SCOPED_TRACE(rounds);
    show(rounds, false);
    // The result must still be hidden half a second after the summary opens, and only then appear.
    phone.DoesNotSee(result).Sees(result).Wait(1).Picture(rounds).DoesNotSee("BATTLE AGAIN");
    QStringList counts;
    for (const QString& side : sides) {
      phone.Sees(side);
      counts << side.section(' ', 0, 1);
    }
    // "2 ROUNDS LOST" and "2 ROUNDS WON" both shorten to "2 ROUNDS", which is expected just once.
    // Comparing the whole list also catches a side that shouldn't be shown, such as "0 ROUNDS"
    // beside a single win.
    counts.removeDuplicates();
    EXPECT_EQ(phone.GetHand().Texts().filter(QRegularExpression("^\\d ROUNDS?$")), counts);
    phone.Tap("CLOSE").Wait(1).DoesNotSee("SUMMARY");
    EXPECT_EQ(LastEvent("PackBattleCompletion"),
              QString(R"({"PlayedWith":"BOT","UserStatus":"%1"})").arg(status));
  }
  show("WWWLL", true);
  phone.Wait(3);
  for (const int round : {2, 4}) {  // the user won round 2 and lost round 4
    const QString card = "round " + QString::number(round);
    phone.Tap(card).Sees("STRENGTH").Wait(1).Picture(card);
    // The user's stats are on the left, the opponent's on the right.
    const Json values = phone.Server().WithDatabase([&](Database& db) {
      // Each column joins the user's and the opponent's number with a space, so 60 against 55 is
      // looked up as "60 55". The total adds strength and hands because AddBattle stores those two
      // stats for every round.
      return db.Row(
          R"(select mine.strength || ' ' || other.strength as strength, mine.hands || ' ' || other.hands as hands,
               (mine.strength + mine.hands) || ' ' || (other.strength + other.hands) as total
             from design mine, design other
             where mine.card_meta_id = (select card_meta_id from copy order by id desc limit 1 offset ?1)
               and other.card_meta_id = (select card_meta_id from copy order by id limit 1 offset ?1))",
          {round * 7});
    });
    for (const char* value : {"strength", "hands", "total"}) phone.Sees(Id(values[value]));
    // The second tap closes the round's details, so the next round's numbers can't be confused
    // with these.
    phone.Tap(card).Wait(1);
  }
  phone.DoesNotSee("STRENGTH").Tap("BATTLE AGAIN").Sees("STREET CLASH");
}

// Buying a pack takes the user to the lobby. If they leave before an opponent is found, they keep the pack.
TEST(PackWarsStore, PreventsDuplicatePurchasesAfterErrors) {
  constexpr char kBuy[] = "POST /inventory/v3/buy/with/coin", kClaim[] = "POST /battle-free-pack",
                 kPay[] = "POST /iap/purchase";
  Warrior warrior;
  Phone& phone = warrior.phone;
  const auto coins = [&] { return warrior.phone.Count("select coins from user where id = ?"); };
  const auto purchases = [&] { return warrior.phone.Count("select count(*) from sale where user = ?"); };
  const auto leaveLobby = [&] { phone.Sees("HANG TIGHT").Back().Sees("saved under").Tap("YES").Wait(1); };
  const struct {
    const char *name, *price, *pack;
    std::function<void()> buy;
    int bought;
  } sales[] = {
      {"cancelled", "350", "Street Clash", [&] { phone.Picture("question").Tap("CANCEL"); }, 0},
      {"for coins", "350", "Street Clash", [&] { phone.Tap("PROCEED"), leaveLobby(); }, 1},
      {"reply lost, retried", "350", "Street Clash",
       [&] {
         // The server handles the purchase but its answer is lost. The retry must therefore yield
         // the same single sale, not a second one.
         phone.Server().BreakOnce(kBuy, Fault::DropReply);
         phone.Tap("PROCEED").Tap("RELOAD"), leaveLobby();
       },
       1},
      {"reply lost, not retried", "350", "Street Clash",
       [&] {
         phone.Server().BreakOnce(kBuy, Fault::DropReply);
         phone.Tap("PROCEED").Sees("RELOAD").Back().Sees("FIGHT").Picture("found");
       },
       1},
      {"another screen opens during the purchase", "350", "Street Clash",
       [&] {
         // The purchase is still hanging when the scene changes, so its success has to be
         // announced on the home screen.
         phone.Server().BreakOnce(kBuy, Fault::Hang);
         phone.Tap("PROCEED").Wait(1);
         SceneController::Get()->SwitchScene(SceneType::HomeScene);
         phone.Wait(3).Server().EndFaults();
         phone.Sees("Your pack is ready").Tap("OK");
       },
       1},
      {"sold out during the purchase", "900", "Rivals",
       [&] {
         // Runs after the offer was opened, so the app still believes it is available. Nothing
         // here restocks it, so later rows can't buy this pack.
         phone.Server().WithDatabase([](Database& db) {
           db.Run("update pack_offer set pack_sold_count = pack_count where _id = '5903'");
         });
         phone.Tap("PROCEED").Sees("This is sold out").Tap("OK").Sees("SOLD OUT").Wait(1).Picture("sold-out");
       },
       0},
      {"free, reply lost", "FREE", "",
       [&] {
         phone.Server().BreakOnce(kClaim, Fault::DropReply);
         phone.Tap("PROCEED").Tap("RELOAD"), leaveLobby();
       },
       1},
      {"card declined", "$0.99", "Finals",
       [&] { phone.Tap("PROCEED").Tap("CARD DECLINED").Sees("declined").Tap("OK"); }, 0},
      {"for money", "$0.99", "Finals", [&] { phone.Tap("PROCEED").Tap("PAY $"), leaveLobby(); }, 1},
      {"paid, delivered after a restart", "$0.99", "Finals",
       [&] {
         // This fault lasts until EndFaults, unlike BreakOnce, so the pack can't be delivered
         // before the restart.
         phone.Server().Break(kPay, Fault::Disconnect);
         phone.Tap("PROCEED").Tap("PAY $").Sees("will arrive soon").Tap("OK").Server().EndFaults();
         phone.Restart().Sees("Find it in PACK WARS").Wait(5).Tap("OK");
       },
       1},
  };
  for (const auto& [name, price, pack, buy, bought] : sales) {
    SCOPED_TRACE(name);
    const int before = purchases(), had = coins(), packs = warrior.Packs();
    phone.Tap("PACK WARS").Tap("START PACK BATTLE").Tap(price, pack).Sees("BUY PACK");
    buy();
    // Every row ends on the home screen, whichever screen its purchase left open, so the next can
    // begin by tapping PACK WARS.
    SceneController::Get()->SwitchScene(SceneType::HomeScene);
    phone.Wait(2).Sees(QString::number(coins()));
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(purchases(), before + bought);
    // toInt gives 0 for "FREE" and "$0.99", so only the packs priced in coins may change the
    // balance.
    EXPECT_EQ(coins(), had - QString(price).toInt() * bought);
    EXPECT_EQ(warrior.Packs(), packs + bought);
  }
}

TEST(PackWarsStore, OffersFreePacks) {
  Warrior warrior;
  Phone& phone = warrior.phone;
  phone.Tap("PACK WARS").Tap("START PACK BATTLE").Sees("STREET CLASH").Wait(1).Picture("store");
  phone.Tap("info", "Street Clash").Sees("your opponent's 5").Wait(1).Picture("back");
  phone.Tap("MY PACKS").Sees("No battle packs left").Wait(1).Picture("none").Tap("BATTLE PACKS");
  phone.Tap("FREE")
      .Sees("COST : FREE")
      .Wait(1)
      .Picture("free")
      .Tap("PROCEED")
      .Sees("HANG TIGHT")
      .Back()
      .Tap("YES");
  // The claim was moments ago, so the countdown to the next free pack has just dropped below four
  // hours.
  phone.Tap("START PACK BATTLE").Sees("03:59:").Wait(1).Picture("waiting");
  // Leaving the lobby kept the free pack unused, and the badge counts it.
  EXPECT_EQ(FindBelow<PackwarStoreView>(Stage::Get()->Canvas())->property("badge"), 1);
  phone.Tap("MY PACKS").Sees("FREE WARM-UP").Wait(1).Picture("own");
  phone.Tap("FIGHT").Sees("HANG TIGHT").Wait(20).DoesNotSee("HANG TIGHT");
}
