#pragma once
#include "engine/callback.h"

class QQuickItem;
struct Card;

// A card flies in a bow from one place on the screen to another, whatever the two belong to. Nothing depends
// on it. Where it is new, it isn't seen before it arrives.
void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to, bool isNew = true,
              Callback<> arrived = {});
