#include "engine/clock.h"
#include "engine/day.h"
#include "home/quest_pop_up_reward.h"
#include "tests/shopper.h"

namespace {

// As if the demo player had done so many of them today.
void Did(Phone& phone, const char* activity, int times) {
  phone.Server().Visit([=](Database& db) {
    db.Run(R"(insert into done select id, ?, now() / 86400, ? from user where email_id = 'demo@example.com')",
           {activity, times});
  });
}

int CoinsOf(Phone& phone) {
  int coins = 0;
  phone.Server().Visit([&](Database& db) {
    coins = int(db.Number("select coins from user where email_id = 'demo@example.com'"));
  });
  return coins;
}

}  // namespace

TEST(HomeQuests, LeadToWhatTheyAskForAndPay) {
  Phone phone;
  phone.PlayAsDemo().Tap("QUESTS").Sees("0/3").Wait(1).Picture("running");
  phone.Tap("GO", "FRESH AIR").Tap("Prime Time").Sees("COURT KINGS");
  phone.Tap("plus", "Court Kings").Tap("plus", "Court Kings").Tap("900", "Court Kings").Tap("PROCEED");
  EndOpening(phone);
  const int coins = CoinsOf(phone);
  phone.Tap("HOME").Tap("QUESTS").Tap("CLAIM", "FRESH AIR").Wait(0.5).Picture("paid").Sees("CLAIMED").Wait(2);
  EXPECT_EQ(CoinsOf(phone), coins + 200);
  phone.Sees(QString::number(coins + 200));
}

TEST(HomeQuests, PayOnceHoweverAClaimGoes) {
  const struct {
    const char* name;
    std::function<void(Phone&)> spoil;
    const char* answer;
    const char* after;
    int coins;
  } claims[] = {
      {"never asked", [](Phone& phone) { phone.Server().BreakOnce("GET /quests/", Fault::Cut); }, "RELOAD",
       "CLAIMED", 200},
      {"answer lost", [](Phone& phone) { phone.Server().BreakOnce("GET /quests/", Fault::Lost); }, "RELOAD",
       "CLAIMED", 200},
      {"the day is over", [](Phone& phone) { phone.Server().Advance(24 * 3600 * 1000); }, "OK", "0/3", 0},
  };
  for (const auto& claim : claims) {
    SCOPED_TRACE(claim.name);
    Phone phone;
    Did(phone, "pack", 3);
    phone.PlayAsDemo().Tap("QUESTS").Sees("CLAIM").Wait(1);
    const int coins = CoinsOf(phone);
    claim.spoil(phone);
    phone.Tap("CLAIM").Tap(claim.answer).Wait(2).DoesNotSee(claim.answer).Sees(claim.after);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(CoinsOf(phone), coins + claim.coins);
    phone.Sees(QString::number(coins + claim.coins));
  }
}

TEST(HomeQuests, TellHowTheyStand) {
  Phone phone;
  Did(phone, "pack", 3);
  Did(phone, "pack_battle", 5);
  Did(phone, "card_hunter", 1);
  phone.Server().Break("GET /quests", Fault::Cut);
  phone.PlayAsDemo().Tap("QUESTS").Sees("RELOAD");
  phone.Server().Mend();
  phone.Tap("RELOAD").Sees("1/2");
  phone.Tap("CLAIM", "TIP-OFF").Sees("Your rewards are added to your inventory").Tap("OK").Wait(1);
  phone.Picture("states")
      .Tap("info", "TIP-OFF")
      .Sees("BEFORE MIDNIGHT")
      .Wait(1)
      .Picture("info")
      .Back()
      .Wait(1);
  phone.DoesNotSee("BEFORE MIDNIGHT").Sees("FRESH AIR");

  // Midnight comes while he looks at them.
  Clock::Advance(Day::Of(Clock::NowSeconds()).ends * 1000 - Clock::Now() - 2000);
  phone.Wait(1).Sees("1/2").Server().Break("GET /quests", Fault::Hang);
  phone.Wait(3).Sees("EXPIRED").DoesNotSee("GO").Picture("over").Server().Mend();
  phone.Sees("GO").DoesNotSee("EXPIRED").DoesNotSee("1/2").DoesNotSee("CLAIMED");
}

TEST(HomeQuests, SayWhatTheyBring) {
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
      {{.desc = "Court Kings", .count = 1, .type = "packs"}, "Court Kings"},
      {{.count = 1, .type = "physical_box"}, ""},
  };
  for (const auto& [reward, text] : rewards) EXPECT_EQ(QuestPopUpReward::TextOf(reward), text);
}
