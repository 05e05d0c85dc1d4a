#pragma once
#include <QStringList>

#include "api/models/request_body.h"

// The search text, filters and sort order of a list of cards, trades or auctions.
struct FilterBodyAttributes {
  FIELD(int, level)
  FIELD(QString, keyword)
  FIELD(QStringList, albumNames)
  FIELD(QStringList, teams)
  FIELD(QString, collections)
  FIELD(QStringList, collectionIds)
  FIELD(QStringList, groups)
  FIELD(QStringList, positions)
  // cards: 0 = date, 2 = multiplier, 4 = duplicates; auctions: 0 = price, 1 = time remaining
  FIELD(int, sortBy)
  FIELD(int, sortOrder, 1)  // 1 = ascending, 2 = descending
  FIELD(bool, is_featured)
  FIELD(bool, is_L_N)
  FIELD(int, filter_card_type)
  FIELD(int, usr_crds_cnt)
  FIELD(QStringList, lock_type)  // locks to filter by: "contest", "trade", "auction", "bid"
  FIELD(QStringList, exclude_card_ids)
  FIELD(QString, src_typ)  // "card_hunter" = only cards caught in the card hunt
  FIELD(int, filterBy)
  FIELD(bool, safe_cards, true)
  FIELD(bool, from_trade)
};

struct FilterBody : RequestBody<FilterBodyAttributes> {};
