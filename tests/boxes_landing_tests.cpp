#include "api/me.h"
#include "engine/label.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/database.h"
#include "gameserver/mini_games.h"
#include "minigames/boxes/reward_item.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"

namespace {

constexpr auto kStatus = "GET /achievements-host/v3/user-mystery-game/status";
constexpr auto kGame = "GET /achievements-host/achievements/mobile/api/user-mystery-game";
constexpr auto kChange = "PUT /achievements-host/achievements/mobile/api/user-mystery-game";

// The demo user on the landing page of the mystery boxes.
struct LandingPageUser {
  LandingPageUser() { phone.PlayAsDemo().Tap("MYSTERY BOX").Tap("LET'S PLAY").Sees("FREE TO PLAY"); }

  void Change(const char* sql) {  // the question mark is replaced by the user's ID
    phone.Server().WithDatabase([=](Database& db) { db.Run(sql, {Me().user_id}); });
  }
  int Coins() {
    int coins = 0;
    phone.Server().WithDatabase(
        [&](Database& db) { coins = int(db.Number("select coins from user where id = ?", {Me().user_id})); });
    return coins;
  }
  void PlayFreeGameElsewhere() { Change("replace into free_game values (?, 'mystery', now() + 7200)"); }
  Phone& ComeAgain() { return phone.Tap("HOME").Wait(1).Tap("MYSTERY BOX").Wait(1); }

  Phone phone;
};

}  // namespace

// Also takes screenshots in windows of different shapes, for people to look at.
TEST(MysteryBoxes, OfferAFreeGameAPaidGameOrTheGameInProgress) {
  for (const QSize size : {QSize(540, 960), QSize(1400, 788), QSize(460, 1000)}) {
    LandingPageUser guesser;
    Stage::Get()->Window()->resize(size);
    const auto look = [&](const char* button) {
      guesser.phone.Wait(4).Picture(QString("boxes-%1-%2").arg(size.width()).arg(button));
      EXPECT_TRUE(guesser.phone.GetHand().CanTap(button)) << button << " at " << size.width();
    };
    look("FREE TO PLAY");
    guesser.PlayFreeGameElsewhere();
    guesser.ComeAgain().Sees("01:59:5");
    look("PLAY FOR");
    guesser.Change("update mystery_game set paid = 1, point = 51, until = now() + 3600 where user = ?");
    // the last point has been played, but the rewards aren't claimed yet
    guesser.ComeAgain().Sees("POINT 50");
    look("RESUME");
  }
}

TEST(MysteryBoxes, NeverChargeForAGameThatWasOfferedForFree) {
  LandingPageUser guesser;
  const int coins = guesser.Coins();
  guesser.PlayFreeGameElsewhere();
  guesser.phone.Tap("FREE TO PLAY").Sees("PLAY FOR");
  guesser.Change("update free_game set next = now() + 5 where user = ?");
  guesser.ComeAgain().Sees("PLAY FOR").Sees("FREE TO PLAY").Tap("FREE TO PLAY").Sees("POINT 0");
  EXPECT_EQ(guesser.Coins(), coins);
}

TEST(MysteryBoxes, NotifyTheUserWhenAGameHasExpired) {
  LandingPageUser guesser;
  guesser.Change("update mystery_game set paid = 1, until = now() + 10 where user = ?");
  guesser.ComeAgain().Sees("RESUME").Sees("your game has expired").Tap("OK").Sees("FREE TO PLAY");
}

// If a game can't be started, the user can try again, and pays only once.
TEST(MysteryBoxes, CanBeStartedAfterAnyFailure) {
  const struct {
    const char* call;
    Fault fault;
    QStringList taps;
  } cases[] = {
      {kStatus, Fault::Nonsense, {"RELOAD", "PLAY FOR"}},
      {kGame, Fault::Refuse, {"OK", "RELOAD", "PLAY FOR"}},
      {kChange, Fault::Refuse, {"OK", "PLAY FOR"}},
      {kChange, Fault::Disconnect, {"RELOAD"}},
      {kChange, Fault::DropReply, {"RELOAD"}},
  };
  for (const auto& [call, fault, taps] : cases) {
    SCOPED_TRACE(testing::Message() << call << ' ' << int(fault));
    LandingPageUser guesser;
    const int coins = guesser.Coins();
    guesser.PlayFreeGameElsewhere();
    guesser.ComeAgain().Sees("PLAY FOR");
    guesser.phone.Server().BreakOnce(call, fault);
    guesser.phone.Tap("PLAY FOR");
    for (const QString& tap : taps) guesser.phone.Tap(tap);
    guesser.phone.Sees("POINT 0").Wait(2).Sees(QString::number(coins - mysteryPrice));
    EXPECT_EQ(guesser.Coins(), coins - mysteryPrice);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
  }
}

TEST(MysteryBoxes, OfferCoinsToUsersWhoCannotAffordAGame) {
  LandingPageUser guesser;
  guesser.PlayFreeGameElsewhere();
  guesser.Change("update user set coins = 399 where id = ?");
  guesser.ComeAgain().Sees("PLAY FOR Z 400").Tap("PLAY FOR").Sees("LOW COIN BALANCE").Back().Wait(1);
  guesser.Change("update user set coins = 400 where id = ?");
  guesser.ComeAgain().Tap("PLAY FOR").Sees("POINT 0");
  EXPECT_EQ(guesser.Coins(), 0);
}

TEST(MysteryBoxes, ShowTheirPossibleRewards) {
  LandingPageUser guesser;
  const struct {
    const char* type;
    int count;
    bool isJackPot;
    QStringList texts;
  } cases[] = {
      {"coins", 500, false, {"COINS", "500"}}, {"coins", 500, true, {"500 COINS"}},
      {"vip", 24, false, {"VIP", "24 HOURS"}}, {"vip", 1, false, {"1 HOUR"}},
      {"vip", 25, false, {"1 DAY"}},           {"vip", 48, true, {"2 DAYS"}},
      {"covers", 20, false, {"COVERS", "20"}}, {"burst", 0, false, {"FOUL", "AVOID FOULS!"}},
  };
  for (const auto& [type, count, isJackPot, texts] : cases) {
    auto* tile = Templates::Create<RewardItem>(
        isJackPot ? "Prefabs/MysteryBox/JackpotItem" : "Prefabs/MysteryBox/RewardItem",
        Stage::Get()->Canvas());
    tile->SetRewards({.type = type, .cnt = count}, isJackPot);
    QStringList seen;
    for (const Label* label : tile->findChildren<Label*>())
      if (label->isVisible()) seen << label->PlainText();
    for (const QString& text : texts) EXPECT_TRUE(seen.contains(text)) << type << qPrintable(seen.join('/'));
    DestroyNow(tile);
  }
}
