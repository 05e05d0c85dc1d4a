#pragma once
#include "api/record.h"

// The screen or web page that a push notification, an in-app notification, a quest or a banner opens. `t` is
// its type, and the other fields identify the content to show.
struct Others {
  FIELD(QString, following_id)
  FIELD(QString, t)
  FIELD(QString, tradeId)
  FIELD(QString, friend_id)
  // Only used to open the store: bId is the brand ID, pId the item ID, and yId the album name.
  FIELD(QString, bId)
  FIELD(QString, pId)
  FIELD(QString, yId)
  FIELD(QString, url)
  FIELD(QString, auctionId)
};
