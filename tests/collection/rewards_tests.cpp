#include "api/me.h"
#include "api/server_clock.h"
#include "collection/collections_reward_popup.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

// Completes the demo user's first sub-collection and opens their album.
void PlayWithCompleteSet(Phone& phone) {
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
              select card_meta_id, u.id, 1, now(), now() from design, user u
              where group_id = (select min(_id) from grp) and email_id = 'demo@example.com')");
  });
  phone.PlayAsDemo().Tap("ALBUM").Sees("24350").Sees("CLAIM").Wait(1);
}

int CoinsOf(Phone& phone) { return phone.Count("select coins from user where id = ?"); }

CollectionRewardsRules Rule(int count, const QString& type, const QString& desc = {}) {
  CollectionRewardsRules rule;
  rule.rule_id = "other";
  rule.rewards.resize(1);
  rule.rewards[0].count = count;
  rule.rewards[0].type = type;
  rule.rewards[0].desc = desc;
  return rule;
}

CollectionRewardsRules DatedRule(int seconds, bool opensThen) {
  CollectionRewardsRules rule = Rule(5, "xp");
  rule.is_expires = 1;
  rule.expires_at = ServerClock::Now() + seconds;
  rule.reward_on_end_date = opensThen;
  return rule;
}

void Open(Phone& phone, const std::vector<CollectionRewardsRules>& rules) {
  NewGroup group;
  group.rules = rules;
  CollectionsRewardPopup::Open(group);
  phone.Sees("REWARDS");
}

}  // namespace

TEST(CollectionRewards, ArePaidOnceForACompleteSubCollection) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(update grp set needs = (select max(_id) from grp), unlck_pct = 100
              where _id = (select min(_id) from grp))");
  });
  PlayWithCompleteSet(phone);
  phone.Sees("LOCKED");  // the sub-collection is locked, but its reward can be claimed
  phone.Tap("CLAIM").Sees("1500 COINS").Wait(1).Picture("claimable").Back().Wait(1).DoesNotSee("1500 COINS");
  EXPECT_EQ(CoinsOf(phone), 24350) << "the user hasn't claimed it yet";

  phone.Server().BreakOnce("GET /catalogue/group", Fault::Refuse);
  phone.Tap("CLAIM").Sees("1500 COINS").Tap("CLAIM").Sees("SAYS NO").Tap("OK").Wait(1);
  phone.Tap("CLAIM").Sees("1500 COINS HAVE BEEN CLAIMED SUCCESSFULLY").Wait(1.6).Picture("flight");
  phone.Wait(3).Picture("celebration").Tap("OK").Wait(1).DoesNotSee("SUCCESSFULLY").Sees("25850");
  phone.Tap("CLAIMED").Sees("1500 COINS").Wait(1).Picture("claimed");
  EXPECT_EQ(CoinsOf(phone), 25850);
}

TEST(CollectionRewards, AddPacksToTheInventory) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.RunScript("update rule set type = 'packs', pack = 'Rim Royalty', count = 3, expires_at = 0");
  });
  PlayWithCompleteSet(phone);
  phone.Tap("CLAIM")
      .Sees("3 RIM ROYALTY PACKS")
      .Tap("CLAIM")
      .Wait(3)
      .Sees("3 RIM ROYALTY PACKS")
      .Picture("box");
  phone.Wait(2)
      .DoesNotSee("3 RIM ROYALTY PACKS")
      .Tap("PACKS")
      .Sees("RIM ROYALTY")
      .Wait(1)
      .Picture("inventory");
}

TEST(CollectionRewards, AreNotPaidTwiceIfTheReplyIsLost) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.RunScript("update rule set type = 'xp', count = 7"); });
  PlayWithCompleteSet(phone);
  const auto xp = [&] { return phone.Count("select xp from user where id = ?"); };
  const int before = xp();
  phone.Server().BreakOnce("GET /catalogue/group", Fault::DropReply);
  phone.Tap("CLAIM").Sees("7 XP").Tap("CLAIM").Tap("RELOAD").Sees("7 XP HAVE BEEN CLAIMED SUCCESSFULLY");
  phone.Tap("OK").Wait(2).DoesNotSee("7 XP").Sees("24350");
  EXPECT_EQ(xp(), before + 7);
  EXPECT_EQ(Me().score.xp_points, xp());
}

TEST(CollectionRewards, ShowACountdownUntilTheyExpire) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Wait(1);
  Open(phone, {Rule(1, "coins"), Rule(250, "coins"), Rule(3, "cards"), Rule(3, "cards", "Super rare cards"),
               DatedRule(51 * 3600, false)});
  for (const char* text : {"1 COIN", "250 COINS", "3 CARDS", "3 SUPER RARE CARDS", "3 DAYS"})
    phone.Sees(text);
  phone.Wait(1).Picture("titles").Tap("OKAY").Wait(1);

  Open(phone, {DatedRule(7210, false), DatedRule(7210, true)});
  phone.Sees("EXPIRES IN:\n02:00:09").Sees("ACTIVATES IN:\n02:00:09").Picture("dates");
  Stage::Get()->Pause();
  Clock::Advance(7200'000);
  Stage::Get()->Resume();
  phone.Sees("EXPIRES IN:\n00:00:0");
  phone.Server().ForgetRequests();
  phone.Wait(10).Sees("EXPIRED").DoesNotSee("ACTIVATES").Picture("over");
  const auto isStatsRequest = [](const auto& request) {
    return request.path.endsWith("/collection/sub/stats");
  };
  EXPECT_EQ(std::ranges::count_if(phone.Server().Requests(), isStatsRequest), 1)
      << "checks once whether it can be claimed now";
}
