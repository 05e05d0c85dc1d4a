#pragma once
#include "api/api_handler.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"

// Call this after a request to claim a game's rewards has timed out. Checks whether the server processed the
// claim: if so, the user's current game no longer has the ID `id`. Passes the result to `then`, which can
// resend a processed claim to get the lost reply. Retries until the server replies, even if the user leaves
// the screen.
template <class Game>
void ResolveUnansweredClaim(void (MiniGameCalls::*getGame)(Callback<bool, const Game&, bool>),
                            const QString& id, const std::function<void(bool hasArrived)>& then) {
  GameManager* app = GameManager::GetInstance();
  const auto received = [=](bool success, const Game& game) {
    if (Call::HasTimedOut()) return RetryIfTimedOut(app, [=] { ResolveUnansweredClaim(getGame, id, then); });
    then(success && game._id != id);
  };
  (APIHandler::GetInstance()->*getGame)({app, received});
}
