#pragma once
#include <QVariantMap>

// A trade was made, answered or bid on: all that lies over the hub closes, and the hub shows the list in
// which the trade stands now. Outside its scene the player is told instead. The table has the keys "TradeId",
// "TradeType" and "Action": "Create", "PlaceBid" or "Counter".
void EndTrade(const QVariantMap& result);
