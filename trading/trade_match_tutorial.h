#pragma once
class TradeComposer;

// Two hints for who looks for a wanted card for the first time: how it is found, and how it goes on.
void ShowTradeMatchTutorial(TradeComposer* composer);
