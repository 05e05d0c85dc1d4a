#pragma once
#include "api/api_handler.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"

// Call this after a claim has timed out. Asks the server for the user's current game. If its ID is no longer
// `id`, the claim was processed: passes true to `then`, which can resend the claim to get the lost reply.
// Retries until the server replies, even if the user leaves the screen.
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
