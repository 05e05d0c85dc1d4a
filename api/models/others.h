#pragma once
#include "api/record.h"

// The target of a push, a notification, a quest or a banner. `t` is the type of the target, and the other
// fields say what to show there.
struct Others {
  FIELD(QString, following_id)
  FIELD(QString, t)
  FIELD(QString, tradeId)
  FIELD(QString, friend_id)
  FIELD(QString, bId)  // bId, pId and yId: IDs of a brand, an item and an album in the store
  FIELD(QString, pId)
  FIELD(QString, yId)
  FIELD(QString, url)
  FIELD(QString, auctionId)
};
