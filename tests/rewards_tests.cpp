#include "api/api_handler.h"
#include "api/server_clock.h"
#include "collection/collections_reward_popup.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "gameserver/database.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

constexpr auto kFirst = "(select min(_id) from grp)";

// All cards of the first sub-collection.
void Complete(Phone& phone) {
  phone.Server().Visit([](Database& db) {
    db.Run(qPrintable(QString(R"(insert into copy (card_meta_id, user, serial, created, updated)
                                 select card_meta_id, u.id, 1, now(), now() from design, user u
                                 where group_id = %1 and email_id = 'demo@example.com')")
                          .arg(kFirst)));
  });
}

// Of the first sub-collection, as they are now; or others in their place.
void OpenRewards(Phone& phone, const std::vector<CollectionRewardsRules>& others = {}) {
  GameManager* game = GameManager::GetInstance();
  game->GetCollection("all");
  phone.Wait(1);
  const auto open = [=](bool, const auto&, const CollectionsRewardPopup::Counters& counters) {
    const GroupCounter& counter =
        *std::ranges::min_element(counters, {}, [](const auto& counter) { return counter._id; });
    NewGroup group = *std::ranges::find(game->allgroups, counter._id, &NewGroup::_id);
    if (!others.empty()) group.rules = others;
    CollectionsRewardPopup::Open(group, others.empty() ? counter : GroupCounter(),
                                 {game, [](const auto&) {}});
  };
  game->apiHandler->GetCollectionAndSubCollectionCounter({game, open});
  phone.Sees("REWARDS").Wait(1);
}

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

qint64 CoinsOf(Phone& phone) {
  qint64 coins = 0;
  phone.Server().Visit(
      [&](Database& db) { coins = db.Number("select coins from user where email_id = 'demo@example.com'"); });
  return coins;
}

}  // namespace

TEST(Rewards, AreClaimedOnce) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("24350");
  Complete(phone);
  OpenRewards(phone);
  phone.Picture("claimable").Back().Wait(1).DoesNotSee("CLAIM");
  EXPECT_EQ(CoinsOf(phone), 24350);

  OpenRewards(phone);
  phone.Server().BreakOnce("GET /catalogue/group", Fault::Refuse);
  phone.Tap("CLAIM").Sees("SAYS NO").Tap("OK").Wait(1);
  phone.Tap("CLAIM").Sees("1500 COINS HAVE BEEN CLAIMED SUCCESSFULLY").Tap("OK").Sees("25850");
  OpenRewards(phone);
  phone.Picture("claimed").DoesNotSee("CLAIM");
}

TEST(Rewards, ComeOnceWhenTheAnswerIsLost) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("24350");
  Complete(phone);
  OpenRewards(phone);
  phone.Server().BreakOnce("GET /catalogue/group", Fault::Lost);
  phone.Tap("CLAIM").Tap("OK").Sees("25850").Wait(1).DoesNotSee("CLAIM");
  EXPECT_EQ(CoinsOf(phone), 25850);
}

TEST(Rewards, SayWhatTheyAreAndUntilWhen) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Wait(1);
  Complete(phone);
  OpenRewards(phone, {Rule(1, "coins"), Rule(250, "coins"), Rule(3, "cards"),
                      Rule(3, "cards", "Super rare cards"), DatedRule(51 * 3600, false)});
  for (const char* text : {"1 COIN", "250 COINS", "3 CARDS", "3 SUPER RARE CARDS", "3 DAYS"})
    phone.Sees(text);
  phone.Picture("titles").Tap("OKAY").Wait(1);

  OpenRewards(phone, {DatedRule(5 * 3600, false), DatedRule(4 * 3600, true)});
  phone.Sees("EXPIRES IN:\n04:59:58").Sees("ACTIVATES IN:\n03:59:58").Picture("dates");
  Stage::Get()->Pause();
  Clock::Advance(3'600'000);
  Stage::Get()->Resume();
  phone.Sees("EXPIRES IN:\n03:59:57").Wait(3 * 3600);
}
