#pragma once
#include <QVariantMap>

// Call this after the user has created, bid on or countered a trade. It closes all sub-screens, and shows the
// user's active trades. Outside the trade scene, it shows a message instead of the trades. `result` has the
// keys "TradeId", "TradeType" and "Action"; the action is "Create", "PlaceBid" or "Counter".
void ReturnToTradeHub(const QVariantMap& result);
