#pragma once
#include "api/models/card.h"
#include "api/models/store_item.h"
#include "engine/callback.h"

// A pack to open in an animation. The user already owns its cards.
struct PackOpening {
  PackDetail pack;  // provides the images for the animation
  std::vector<Card> cards;
  int vipSeconds = 0;           // VIP time that came with the pack; announced after the animation
  Callback<> ended;             // called exactly once, even if the animation is interrupted
  mutable bool isSeen = false;  // the user has seen all cards, or skipped the rest
};

// Plays a pack's opening animation on top of the current screen. If the animation is interrupted, a message
// tells the user where to find their cards.
void OpenPack(const PackOpening& opening);
// Plays the opening animation for new packs, and marks the packs as opened on the server. If marking them
// fails, a message after the animation tells the user where to find their cards.
void OpenNewPacks(const PackOpening& opening, const QStringList& ids, const QString& source,
                  bool is_fotl = false);
void ShowWhereCardsAre();
