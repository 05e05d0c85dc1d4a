#pragma once
#include "api/record.h"

// What a push notification, an in-app notification, a quest or a banner opens. `t` is the type of the target,
// and the other fields say what to show there.
struct Others {
  FIELD(QString, following_id)
  FIELD(QString, t)
  FIELD(QString, tradeId)
  FIELD(QString, friend_id)
  FIELD(QString, bId)  // in the store, bId is a brand, pId an item, and yId an album
  FIELD(QString, pId)
  FIELD(QString, yId)
  FIELD(QString, url)
  FIELD(QString, auctionId)
};
