#pragma once
#include "engine/callback.h"

class QQuickItem;
struct Card;

// Animates a card flying from one item to another, anywhere on the screen. If the card is new there, `to`
// stays invisible until it arrives. `arrived` isn't called if the animation can't start.
void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to, bool isNew = true,
              Callback<> arrived = {});
