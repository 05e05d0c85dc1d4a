#include "engine/clock.h"
#include "engine/day.h"
#include "home/quest_pop_up_reward.h"
#include "shell/navigation/scene_controller.h"
#include "tests/shopper.h"

namespace {

// Records on the server how many times the demo user has done an activity today, such as opening a pack.
void RecordDone(Phone& phone, const char* activity, int times) {
  phone.Server().WithDatabase([=](Database& db) {
    db.Run(R"(insert into done select id, ?, now() / 86400, ? from user where email_id = 'demo@example.com')",
           {activity, times});
  });
}

int CoinsOf(Phone& phone) { return phone.Count("select coins from user where id = ?"); }

}  // namespace

TEST(HomeQuests, RewardsCanBeClaimedAfterCompletion) {
  Phone phone;
  phone.PlayAsDemo().Tap("QUESTS").Sees("0/3").Wait(1).Picture("running");
  const QStringList texts = phone.GetHand().Texts();
  EXPECT_LT(texts.indexOf("200 COINS"), texts.indexOf("50 XP")) << "XP isn't the main prize";
  phone.Tap("GO", "LET IT RIP").Tap("Prime Time").Sees("RIM ROYALTY");
  phone.Tap("plus", "Rim Royalty").Tap("plus", "Rim Royalty").Tap("900", "Rim Royalty").Tap("PROCEED");
  EndOpening(phone);
  const int coins = CoinsOf(phone);
  phone.Tap("HOME")
      .Tap("QUESTS")
      .Tap("CLAIM", "LET IT RIP")
      .Wait(0.5)
      .Picture("paid")
      .Sees("CLAIMED")
      .Wait(2);
  EXPECT_EQ(CoinsOf(phone), coins + 200);
  phone.Sees(QString::number(coins + 200));
}

// Each quest has a GO button that opens the right screen, and pays exactly the reward it shows.
TEST(HomeQuests, GrantTheAdvertisedRewards) {
  const struct {
    const char *name, *activity;
    int target;
    const char *reward, *more;
    SceneType place;
    int coins, xp, sleeves, hardCovers, packs, vipHours;
  } quests[] = {
      {"LET IT RIP", "pack", 3, "200 COINS", "50 XP", SceneType::StoreScene, 200, 50},
      {"DEALMAKER", "open_trade_participate", 1, "150 COINS", "30 XP", SceneType::TradeScene, 150, 30},
      {"TIP-OFF", "pack_battle", 2, "Rim Royalty", "60 XP", SceneType::PackwarScene, 0, 60, 0, 0, 1},
      {"LUCKY SPIN", "spin_wheel", 1, "100 COINS", "2 SLEEVES", SceneType::HomeScene, 100, 0, 2},
      {"BOX OFFICE", "box", 1, "12 HOURS OF VIP", "80 XP", SceneType::StoreScene, 0, 80, 0, 0, 0, 12},
      {"EXPLORER", "card_hunter", 2, "2 HARD COVERS", "60 XP", SceneType::CardHunterOrvel, 0, 60, 0, 2}};
  Phone phone;
  const Shopper shopper(phone);
  const auto count = [&](const char* column) {
    return phone.Count(qPrintable(QString("select %1 from user where id = ?").arg(column)));
  };
  for (const auto& quest : quests) {
    SCOPED_TRACE(quest.name);
    SceneController::Get()->SwitchScene(SceneType::QuestScene);
    phone.Wait(2).ScrollTo(quest.name);
    for (const char* text : {quest.reward, quest.more})
      EXPECT_TRUE(phone.GetHand().CanTap(text, quest.name)) << text;
    phone.Tap("GO", quest.name).Wait(2);
    EXPECT_EQ(SceneController::Get()->CurrentScene(), quest.place);

    RecordDone(phone, quest.activity, quest.target);
    const int coins = shopper.Coins(), xp = count("xp"), sleeves = count("b_cvrs"),
              hardCovers = count("i_cvrs"), packs = shopper.UnopenedPacks(), vip = shopper.VIPHours();
    SceneController::Get()->SwitchScene(SceneType::QuestScene);
    phone.Wait(2).ScrollTo(quest.name).Tap("CLAIM", quest.name).Wait(2);
    if (quest.packs) phone.Sees("added to your inventory").Tap("OK");
    if (quest.vipHours) phone.Tap("LET'S PLAY");
    phone.Wait(1);
    EXPECT_EQ(shopper.Coins(), coins + quest.coins);
    EXPECT_EQ(count("xp"), xp + quest.xp);
    EXPECT_EQ(count("b_cvrs"), sleeves + quest.sleeves);
    EXPECT_EQ(count("i_cvrs"), hardCovers + quest.hardCovers);
    EXPECT_EQ(shopper.UnopenedPacks(), packs + quest.packs);
    EXPECT_EQ(shopper.VIPHours(), vip + quest.vipHours);
    EXPECT_EQ(Me().score.coins, shopper.Coins());
    EXPECT_EQ(Me().score.xp_points, count("xp"));
  }
}

TEST(HomeQuests, RetriedClaimsAreRewardedOnlyOnce) {
  const struct {
    const char* name;
    std::function<void(Phone&)> breakClaim;
    const char* button;
    const char* textAfter;
    int coins;
  } claims[] = {
      {"the request is lost",
       [](Phone& phone) { phone.Server().BreakOnce("GET /quests/", Fault::Disconnect); }, "RELOAD", "CLAIMED",
       200},
      {"the reply is lost", [](Phone& phone) { phone.Server().BreakOnce("GET /quests/", Fault::DropReply); },
       "RELOAD", "CLAIMED", 200},
      {"another device has claimed the reward",
       [](Phone& phone) {
         phone.Server().WithDatabase([](Database& db) {
           db.Run("insert or replace into claimed select id, 'fresh-air', now() from user");
         });
       },
       "OK", "CLAIMED", 0},
  };
  for (const auto& claim : claims) {
    SCOPED_TRACE(claim.name);
    Phone phone;
    RecordDone(phone, "pack", 3);
    phone.PlayAsDemo().Tap("QUESTS").Sees("CLAIM").Wait(1);
    const int coins = CoinsOf(phone);
    claim.breakClaim(phone);
    phone.Tap("CLAIM").Tap(claim.button).Wait(2).DoesNotSee(claim.button).Sees(claim.textAfter);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(CoinsOf(phone), coins + claim.coins);
    phone.Sees(QString::number(coins + claim.coins));
  }
}

TEST(HomeQuests, ShowProgressAndExpireAtMidnight) {
  Phone phone;
  RecordDone(phone, "pack", 3);
  RecordDone(phone, "pack_battle", 5);
  RecordDone(phone, "card_hunter", 1);
  RecordDone(phone, "spin_wheel", 1);
  phone.Server().Break("GET /quests", Fault::Disconnect);
  phone.PlayAsDemo().Tap("QUESTS").Sees("RELOAD");
  phone.Server().EndFaults();
  phone.Tap("RELOAD").Sees("1/2");
  phone.Tap("CLAIM", "TIP-OFF").Sees("Your rewards are added to your inventory").Tap("OK").Wait(1);
  phone.Picture("states").Tap("info", "TIP-OFF").Sees("BEFORE MIDNIGHT").Wait(1).Picture("info");
  for (const char* text : {"TIP-OFF", "PLAY 2 PACK BATTLES", "RIM ROYALTY", "60 XP"})
    EXPECT_TRUE(phone.GetHand().CanTap(text, "BEFORE MIDNIGHT")) << text;
  phone.Back().Wait(1);
  phone.DoesNotSee("BEFORE MIDNIGHT").Sees("LET IT RIP");

  // The day ends while the user is looking at the quests.
  Clock::Advance(Day::Of(Clock::NowSeconds()).ends * 1000 - Clock::Now() - 2000);
  phone.Wait(1).Sees("1/2").Server().Break("GET /quests", Fault::Hang);
  phone.Wait(3).Sees("EXPIRED").DoesNotSee("GO").Picture("over");
  EXPECT_TRUE(phone.GetHand().CanTap("CLAIM", "LET IT RIP")) << "it was completed in time";
  phone.Server().EndFaults();
  phone.Sees("GO").DoesNotSee("EXPIRED").DoesNotSee("1/2").DoesNotSee("CLAIMED");
  // The completed quest stays until it is claimed. Then today's takes its place.
  phone.Picture("yesterday").Tap("CLAIM", "LET IT RIP").Sees("CLAIMED").Sees("0/3").DoesNotSee("CLAIMED");

  Stage::Get()->Window()->resize(900, 700);  // too small for all quests
  phone.Wait(1).ScrollTo("EXPLORER").Tap("CLAIM", "LUCKY SPIN").Sees("CLAIMED").Wait(3).Picture("scrolled");
  EXPECT_TRUE(phone.GetHand().CanTap("GO", "EXPLORER")) << "the list has scrolled to the top";
}

TEST(HomeQuests, DescribeTheirRewards) {
  const struct {
    QuestReward reward;
    const char* text;
  } rewards[] = {
      {{.count = 60, .type = "xp"}, "60 XP"},
      {{.count = 1, .type = "coins"}, "1 COIN"},
      {{.count = 2, .type = "hard_covers"}, "2 HARD COVERS"},
      {{.count = 1, .type = "free_spin"}, "1 FREE SPIN"},
      {{.count = 24, .type = "vip"}, "24 HOURS OF VIP"},
      {{.count = 30, .type = "vip"}, "1 DAYS 6 HOURS OF VIP"},
      {{.count = 72, .type = "vip"}, "3 DAYS OF VIP"},
      {{.desc = "Rim Royalty", .count = 1, .type = "packs"}, "Rim Royalty"},
      {{.count = 1, .type = "physical_box"}, ""},
  };
  for (const auto& [reward, text] : rewards) EXPECT_EQ(QuestPopUpReward::TextOf(reward), text);
}
