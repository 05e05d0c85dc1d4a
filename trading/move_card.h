#pragma once
#include "engine/callback.h"

class QQuickItem;
struct Card;

// A card flies from one place on the screen to another, whatever the two belong to. Nothing depends on it.
void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to);
