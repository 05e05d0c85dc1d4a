#include "api/me.h"
#include "engine/label.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/core/database.h"
#include "gameserver/mini_games.h"
#include "minigames/boxes/reward_item.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"

namespace {

constexpr auto kStatus = "GET /achievements-host/v3/user-mystery-game/status";
constexpr auto kGame = "GET /achievements-host/achievements/mobile/api/user-mystery-game";
constexpr auto kPayForGame = "PUT /achievements-host/achievements/mobile/api/user-mystery-game";

// The demo user on the mystery box landing page.
struct LandingPageUser {
  LandingPageUser() { phone.PlayAsDemo().Tap("MYSTERY BOX").Tap("LET'S PLAY").Sees("FREE TO PLAY"); }

  void RunSql(const char* sql) {  // "?" stands for the user's ID
    phone.Server().WithDatabase([=](Database& db) { db.Run(sql, {Me().user_id}); });
  }
  int Coins() { return phone.Count("select coins from user where id = ?"); }
  void PlayFreeGameElsewhere() { RunSql("replace into free_game values (?, 'mystery', now() + 7200)"); }
  Phone& ReopenPage() { return phone.Tap("HOME").Wait(1).Tap("MYSTERY BOX").Wait(1); }

  Phone phone;
};

}  // namespace

// Also takes screenshots at several window sizes for visual inspection.
TEST(MysteryBoxes, LandingPageOffersToStartOrResumeAGame) {
  for (const QSize size : {QSize(540, 960), QSize(1400, 788), QSize(460, 1000)}) {
    LandingPageUser user;
    Stage::Get()->Window()->resize(size);
    const auto CheckButton = [&](const char* button) {
      user.phone.Wait(4).Picture(QString("boxes-%1-%2").arg(size.width()).arg(button));
      EXPECT_TRUE(user.phone.GetHand().CanTap(button)) << button << " at " << size.width();
    };
    CheckButton("FREE TO PLAY");
    user.PlayFreeGameElsewhere();
    user.ReopenPage().Sees("01:59:5");
    CheckButton("PLAY FOR");
    user.RunSql("update mystery_game set paid = 1, point = 51, until = now() + 3600 where user = ?");
    // the game is finished, but its rewards haven't been claimed yet
    user.ReopenPage().Sees("POINT 50");
    CheckButton("RESUME");
  }
}

TEST(MysteryBoxes, NeverChargeForAGameThatWasOfferedForFree) {
  LandingPageUser user;
  const int coins = user.Coins();
  user.PlayFreeGameElsewhere();
  user.phone.Tap("FREE TO PLAY").Sees("PLAY FOR");
  user.RunSql("update free_game set next = now() + 5 where user = ?");
  user.ReopenPage().Sees("PLAY FOR").Sees("FREE TO PLAY").Tap("FREE TO PLAY").Sees("POINT 0");
  EXPECT_EQ(user.Coins(), coins);
}

TEST(MysteryBoxes, NotifyTheUserWhenAGameHasExpired) {
  LandingPageUser user;
  user.RunSql("update mystery_game set paid = 1, until = now() + 10 where user = ?");
  user.ReopenPage().Sees("RESUME").Sees("your game has expired").Tap("OK").Sees("FREE TO PLAY");
}

// If a game can't be started, the user can try again, and pays only once.
TEST(MysteryBoxes, StartingAGameCanBeRetriedAfterAnError) {
  const struct {
    const char* call;
    Fault fault;
    QStringList taps;
  } cases[] = {
      {kStatus, Fault::Nonsense, {"RELOAD", "PLAY FOR"}},
      {kGame, Fault::Refuse, {"OK", "RELOAD", "PLAY FOR"}},
      {kPayForGame, Fault::Refuse, {"OK", "PLAY FOR"}},
      {kPayForGame, Fault::Disconnect, {"RELOAD"}},
      {kPayForGame, Fault::DropReply, {"RELOAD"}},
  };
  for (const auto& [call, fault, taps] : cases) {
    SCOPED_TRACE(testing::Message() << call << ' ' << int(fault));
    LandingPageUser user;
    const int coins = user.Coins();
    user.PlayFreeGameElsewhere();
    user.ReopenPage().Sees("PLAY FOR");
    user.phone.Server().BreakOnce(call, fault);
    user.phone.Tap("PLAY FOR");
    for (const QString& tap : taps) user.phone.Tap(tap);
    user.phone.Sees("POINT 0").Wait(2).Sees(QString::number(coins - kMysteryPrice));
    EXPECT_EQ(user.Coins(), coins - kMysteryPrice);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
  }
}

TEST(MysteryBoxes, OfferCoinsIfTheBalanceIsTooLow) {
  LandingPageUser user;
  user.PlayFreeGameElsewhere();
  user.RunSql("update user set coins = 249 where id = ?");
  user.ReopenPage().Sees("PLAY FOR Z 250").Tap("PLAY FOR").Sees("LOW COIN BALANCE").Back().Wait(1);
  user.RunSql("update user set coins = 250 where id = ?");
  user.ReopenPage().Tap("PLAY FOR").Sees("POINT 0");
  EXPECT_EQ(user.Coins(), 0);
}

TEST(MysteryBoxes, ShowTheirPossibleRewards) {
  LandingPageUser user;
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
  const auto textsOn = [](const RewardItem* tile) {
    QStringList texts;
    for (const Label* label : tile->findChildren<Label*>())
      if (label->isVisible()) texts << label->PlainText();
    return texts;
  };
  for (const auto& [type, count, isJackPot, texts] : cases) {
    auto* tile = Templates::Create<RewardItem>(
        isJackPot ? "Prefabs/MysteryBox/JackpotItem" : "Prefabs/MysteryBox/RewardItem",
        Stage::Get()->Canvas());
    tile->SetRewards({.type = type, .cnt = count}, isJackPot);
    const QStringList seen = textsOn(tile);
    for (const QString& text : texts) EXPECT_TRUE(seen.contains(text)) << type << qPrintable(seen.join('/'));
    DestroyNow(tile);
  }

  auto* tile = Templates::Create<RewardItem>("Prefabs/MysteryBox/RewardItem", Stage::Get()->Canvas());
  const MysteryPackReward packs[] = {{.pack_display_name = "Tip-Off", .cnt = 3},
                                     {.pack_display_name = "Hot & Cold", .cnt = 2}};
  tile->SetRewards({.type = "packs", .item_list = {packs[0], packs[1]}}, false);
  for (const QStringList& texts :
       {QStringList{"PACKS", "TIP-OFF", "3"}, {"PACKS", "Hot & Cold", "2"}, {"PACKS", "Tip-Off", "3"}}) {
    EXPECT_EQ(textsOn(tile), texts);
    user.phone.Wait(3.05);
  }
  DestroyNow(tile);
}
