#pragma once
#include "api/models/request_body.h"

// Two cards against each other, on two of their parameters.
struct BPlacedCards {
  FIELD(QString, uocid)  // our card, and theirs
  FIELD(QString, utcid)
  FIELD(QString, uoid)  // our user, and theirs
  FIELD(QString, utid)
  FIELD(QString, aone)
  FIELD(QString, atwo)
  FIELD(QString, wid)  // the winner
};

// A round that was played, and how the cards still in hand would meet.
struct BattleAtt : BPlacedCards {
  FIELD(std::vector<BPlacedCards>, summary)
  FIELD(QString, bstatus, "cards_distributed")
  FIELD(int, round)
};

struct BattleExchange : RequestBody<BattleAtt> {};
