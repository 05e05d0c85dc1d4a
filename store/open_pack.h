#pragma once
#include "api/models/card.h"
#include "api/models/store_item.h"
#include "engine/callback.h"

// A pack that is opened before the player's eyes. Its cards are his already.
struct PackOpening {
  PackDetail pack;  // its art
  std::vector<Card> cards;
  int vipSeconds = 0;           // that came with it: celebrated when it is over
  Callback<> ended;             // once, whatever happens
  mutable bool isSeen = false;  // as far as he liked
};

// For every pack, wherever it comes from. It belongs to nobody's screen, and leaves the player where he was.
// Who is called away from it reads where his cards are.
void OpenPack(const PackOpening& opening);
// For packs that he has only just got. The server is told that they are open while he sees their cards. If it
// can't be told, or doesn't say, they may wait in his inventory, and he hears of it once the last card has
// gone.
void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source,
                  bool is_fotl = false);
void TellWhereCardsAre();
