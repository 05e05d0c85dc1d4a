#pragma once
struct Card;
struct CardUse;

// What a tap on a card opens: the card itself, or first a choice among its copies.
void OpenCard(const Card& card, const CardUse& use);
