#pragma once
#include "engine/callback.h"

class QQuickItem;
struct Card;

// Animates a card flying from one item to another, anywhere on the screen. If `isNew` is set, `to` is
// invisible until the card arrives. `arrived` isn't called if the animation can't start.
void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to, bool isNew = true,
              Callback<> arrived = {});
