#include "collection/unlock.h"

#include "api/api_handler.h"
#include "api/models/collection_tree.h"
#include "engine/markup.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"

namespace {

// A sub-collection can be unlocked once the user owns enough cards from any one of the sub-collections in
// `unlck_grps`. Returns how many cards they own from the one that qualifies (the highest number if several
// do), or -1 if none does.
int OwnedCardsForUnlock(const NewGroup& locked) {
  int most = -1;
  for (const QString& id : locked.unlck_grps) {
    const NewGroup* needed = GameManager::GetInstance()->Group(id);
    if (!needed) continue;
    const int owned = needed->user_group_count;
    if (owned * 100 >= locked.unlck_pct * qMax(1, needed->group_cards_count)) most = qMax(most, owned);
  }
  return most;
}

auto OnAnswer(const NewGroup& locked) {
  return [locked](bool success) {
    GameManager* game = GameManager::GetInstance();
    if (!success) {
      if (Call::HasTimedOut()) game->cardCountAtUnlockRequest.remove(locked._id);
      return;
    }
    const auto group = std::ranges::find(game->allgroups, locked._id, &NewGroup::_id);
    if (group == game->allgroups.end() || !std::exchange(group->is_lcked, 0)) return;
    game->OnCounterPercentage();
    game->UpdateCollectionDataInLocal();
    Inform("UNLOCK TIP", QStringLiteral("\"<color=#00FFFFFF>%1</color>\" COLLECTION & PACK IS NOW UNLOCKED")
                             .arg(Markup::Escape(locked.group_name)));
  };
}

void RequestUnlock(const NewGroup& locked, const Callback<bool>& answered) {
  Unlockbody body;
  body.attributes.groups = {locked._id};
  body.attributes.coll_id = {locked.collection_id};
  APIHandler::GetInstance()->UpdateSubCollectionLockStatus(body, answered);
}

}  // namespace

bool CanUnlock(const NewGroup& locked) { return OwnedCardsForUnlock(locked) >= 0; }

void Unlock(const NewGroup& locked) {
  RequestUnlock(locked, WithScreenBlocked(GameManager::GetInstance(), OnAnswer(locked)));
}

void UnlockWherePossible(const std::vector<NewGroup>& groups) {
  GameManager* game = GameManager::GetInstance();
  for (const NewGroup& group : groups) {
    if (!group.is_lcked) continue;
    const int ownedCards = OwnedCardsForUnlock(group);
    if (ownedCards <= game->cardCountAtUnlockRequest.value(group._id, -1)) continue;
    game->cardCountAtUnlockRequest[group._id] = ownedCards;
    RequestUnlock(group, {game, OnAnswer(group)});
  }
}
