#pragma once
#include <QVariantMap>

// Call this after a trade was created, bid on or countered. It closes all sub-screens, and the trade scene
// then shows the user's active trades. In other scenes, it shows a message instead. `result` has the keys
// "TradeId", "TradeType" and "Action"; the action is "Create", "PlaceBid" or "Counter".
void ReturnToTradeHub(const QVariantMap& result);
