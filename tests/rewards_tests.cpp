#include "api/api_handler.h"
#include "collection/collections_reward_popup.h"
#include "gameserver/database.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

// The first sub-collection, with all of its cards in the player's hands, and its rewards open.
void OpenRewards(Phone& phone) {
  phone.Server().Visit([](Database& db) {
    db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
              select card_meta_id, u.id, 1, now(), now() from design, user u
              where group_id = (select min(_id) from grp) and email_id = 'demo@example.com')");
  });
  GameManager* game = GameManager::GetInstance();
  game->GetCollection("all");
  phone.Wait(1);
  const auto open = [game](bool, const auto&, const CollectionsRewardPopup::Counters& counters) {
    for (const NewGroup& group : game->allgroups)
      if (group._id == counters.front()._id)
        CollectionsRewardPopup::Open(group, counters.front(), {game, [](const auto&) {}});
  };
  game->apiHandler->GetCollectionAndSubCollectionCounter({game, open});
  phone.Sees("REWARDS").Wait(1);
}

}  // namespace

TEST(Rewards, Look) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Wait(1);
  OpenRewards(phone);
  phone.Picture("claimable").Tap("CLAIM").Sees("1500 COINS HAVE BEEN CLAIMED").Wait(2).Picture("claimed");
}
