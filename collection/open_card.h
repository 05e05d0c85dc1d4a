#pragma once
struct Card;
struct CardContext;

// Opens a card at full size. If it represents several copies, lets the user choose one first.
void OpenCard(const Card& card, const CardContext& context);
