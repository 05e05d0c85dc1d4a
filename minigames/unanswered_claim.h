#pragma once
#include "api/api_handler.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"

// Finds out whether the server has processed a claim that timed out, and passes the result to `then`. `id` is
// the ID of the claimed game: if the user already has a different game, the claim was processed. In that
// case, `then` can send the claim again to get the lost reply. Retries until the server replies, even if the
// user leaves the screen.
template <class Game>
void ResolveUnansweredClaim(void (MiniGameCalls::*getGame)(Callback<bool, const Game&, bool>),
                            const QString& id, const std::function<void(bool hasArrived)>& then) {
  GameManager* app = GameManager::GetInstance();
  const auto received = [=](bool success, const Game& game, bool) {
    if (Call::HasTimedOut()) return RetryIfTimedOut(app, [=] { ResolveUnansweredClaim(getGame, id, then); });
    then(success && game._id != id);
  };
  (APIHandler::GetInstance()->*getGame)({app, received});
}
