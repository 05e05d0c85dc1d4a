#pragma once
class TradeComposer;

// Shows two hints the first time the user looks for a card they need: how to find it, and how to continue.
void ShowTradeMatchTutorial(TradeComposer* composer);
