#include "api/me.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

// Gives the test user, Ann, `count` unopened packs, each with a base, a rare and a limited card.
void GivePacks(Phone& phone, int count) {
  phone.Server().WithDatabase([&](Database& db) {
    for (int i = 0; i < count; ++i) {
      db.Run("insert into pack (offer, user, created) select '5001', id, ? from user where nick_name = 'Ann'",
             {i});
      for (const char* kind : {"base", "rare", "limited"})
        db.Run(R"(insert into copy (card_meta_id, pack, serial)
                  select card_meta_id, (select max(id) from pack), 1 from design where kind = ?
                  limit 1 offset ?)",
               {kind, i});
    }
  });
}

// Signs in as a new user, Ann, with `count` unopened packs, and opens the PACKS tab.
void PlayWithPacks(Phone& phone, int count) {
  phone.PlayAs("Ann");
  GivePacks(phone, count);
  phone.Tap("ALBUM").Tap("PACKS").Sees("ROOKIE PACK").Wait(1);
}

// Returns true if the badge on the PACKS tab shows this number.
bool HasBadge(Phone& phone, const QString& count) { return phone.GetHand().Texts().contains(count); }

int Cards() { return Me().score.cards; }

int CardsInSubCollections() {
  int cards = 0;
  for (const NewGroup& group : GameManager::GetInstance()->allgroups) cards += group.user_group_count;
  return cards;
}

}  // namespace

TEST(Inventory, UsersCanOpenPacks) {
  Phone phone;
  PlayWithPacks(phone, 2);
  phone.Picture("packs").Sees("1 HARD COVER").Sees("5 SLEEVES");
  EXPECT_TRUE(HasBadge(phone, "2"));
  phone.Tap("OPEN").Sees("swipe to continue").Tap("SKIP").Wait(1).DoesNotSee("SKIP");
  EXPECT_TRUE(HasBadge(phone, "1"));
  EXPECT_EQ(Cards(), 3);
  EXPECT_EQ(CardsInSubCollections(), 3);
  phone.Tap("OPEN").Tap("SKIP").Sees("No packs to open").Wait(1).Picture("none");
  EXPECT_EQ(CardsInSubCollections(), 6);
}

TEST(Inventory, ReloadsWhenAllListedPacksAreOpened) {
  Phone phone;
  PlayWithPacks(phone, 1);
  GivePacks(phone, 1);
  phone.Tap("OPEN").Tap("SKIP").Sees("ROOKIE PACK").Wait(1).Tap("OPEN").Tap("SKIP");
  phone.Sees("No packs to open");
}

TEST(Inventory, LetsTheUserRetryIfAPackFailsToOpen) {
  Phone phone;
  PlayWithPacks(phone, 1);
  const char open[] = "PUT /inventory/v3/user/packs";
  phone.Server().BreakOnce(open, Fault::Refuse);
  phone.Tap("OPEN").Tap("OK").Sees("ROOKIE PACK");
  phone.Server().BreakOnce(open, Fault::Disconnect);
  phone.Tap("OPEN").Sees("RELOAD").Back().Sees("ROOKIE PACK");
  phone.Tap("OPEN").Sees("SKIP");
}

TEST(Inventory, AddsTheCardsFromAPackEvenIfTheReplyIsLost) {
  Phone phone;
  PlayWithPacks(phone, 1);
  phone.Server().BreakOnce("PUT /inventory/v3/user/packs", Fault::DropReply);
  phone.Tap("OPEN").Sees("RELOAD").Back().Sees("No packs to open").DoesNotSee("ROOKIE PACK");
  EXPECT_EQ(Cards(), 3);
  EXPECT_FALSE(GameManager::IsLoaderIsRunning());
}
