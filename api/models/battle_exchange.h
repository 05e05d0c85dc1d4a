#pragma once
#include "api/models/request_body.h"

// Two cards in a battle, and the two stats on which they are compared.
struct BPlacedCards {
  FIELD(QString, uocid)  // the sender's card ID; `utcid` is the opponent's
  FIELD(QString, utcid)
  FIELD(QString, uoid)  // the sender's user ID; `utid` is the opponent's
  FIELD(QString, utid)
  FIELD(QString, aone)
  FIELD(QString, atwo)
  FIELD(QString, wid)  // user ID of the winner; "DRAW" or empty if there is none
};

// A played round, as reported to the server. `summary` contains simulated results of the remaining rounds, in
// case the battle ends early.
struct BattleAtt : BPlacedCards {
  FIELD(std::vector<BPlacedCards>, summary)
  FIELD(QString, bstatus, "cards_distributed")
  FIELD(int, round)
};

struct BattleExchange : RequestBody<BattleAtt> {};
