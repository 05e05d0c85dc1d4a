#pragma once
#include "api/models/card.h"
#include "api/models/store_item.h"

// A pack that the user received, and the cards in it.
struct FreePackModel {
  FIELD(PackDetail, pack_info)
  FIELD(QStringList, pack_ids)
  FIELD(std::vector<Card>, cards)
};

struct StreakPacks : FreePackModel {};
struct PacksList : FreePackModel {};
