#pragma once
#include "api/record.h"

// Where a push, a notification, a quest or a banner leads: `t` names the target, the rest what to show there.
struct Others {
  FIELD(QString, following_id)
  FIELD(QString, t)
  FIELD(QString, tradeId)
  FIELD(QString, friend_id)
  FIELD(QString, bId)  // the store's brand, item and album
  FIELD(QString, pId)
  FIELD(QString, yId)
  FIELD(QString, url)
  FIELD(QString, auctionId)
};
