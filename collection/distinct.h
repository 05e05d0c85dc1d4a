#pragma once
#include "api/models/card.h"
#include "api/models/trade_requests.h"

// The fields that identify a record, used to keep duplicates out of lists.
inline constexpr auto DistinctCardComparer = &Card::card_meta_id;
inline constexpr auto DistinctLockCardComparer = &LockCardId::card_id;
inline constexpr auto DistinctUserComparer = &TradeMatchData::u_id;

template <class Record>
bool IsAmong(const std::vector<Record>& records, const Record& record, QString Record::*key) {
  return std::ranges::find(records, record.*key, key) != records.end();
}
