#pragma once
struct Card;
struct CardContext;

// Opens a card in full size. If it represents several copies, shows them first, so that the user can choose
// one.
void OpenCard(const Card& card, const CardContext& context);
