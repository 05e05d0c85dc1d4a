#pragma once
#include "api/api_handler.h"
#include "shell/game_manager.h"
#include "shell/waiting.h"

// He has given up waiting for the answer to a claim. Asks for his game until the server speaks again,
// wherever he is by then. If that is another one, the claim has arrived, and sending it again only fetches
// its answer.
template <class Game>
void LookAfterClaim(void (MiniGameCalls::*getGame)(Callback<bool, const Game&, bool>), const QString& id,
                    const std::function<void(bool hasArrived)>& then) {
  GameManager* app = GameManager::GetInstance();
  const auto told = [=](bool success, const Game& game, bool) {
    if (Call::IsUnanswered()) return AskAgain(app, [=] { LookAfterClaim(getGame, id, then); });
    then(success && game._id != id);
  };
  (APIHandler::GetInstance()->*getGame)({app, told});
}
