#pragma once
class TradeComposer;

// Shows two hints the first time that the user looks for a needed card: how to find it, and how to continue.
void ShowTradeMatchTutorial(TradeComposer* composer);
