#pragma once
#include "api/models/card.h"
#include "api/models/store_item.h"
#include "engine/callback.h"

// A pack for the opening animation. Its cards already belong to the user.
struct PackOpening {
  PackDetail pack;  // the pack's images are used in the animation
  std::vector<Card> cards;
  int vipSeconds = 0;           // VIP time that came with the pack; celebrated after the animation
  Callback<> ended;             // called exactly once, however the animation ends
  mutable bool isSeen = false;  // the user has seen all cards, or skipped the rest
};

// Plays the opening animation of any pack on top of the current screen. If the user has to leave before the
// end, a message tells them where to find their cards.
void OpenPack(const PackOpening& opening);
// Opens packs that the user has just received, and marks them as opened on the server. If that fails, the
// packs may still be unopened in the inventory, and a message after the animation says so.
void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source,
                  bool is_fotl = false);
void ShowWhereCardsAre();
