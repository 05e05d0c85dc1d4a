#pragma once
#include "api/models/covers.h"
#include "api/models/reward.h"
#include "api/models/store_item.h"
#include "engine/sprite.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

// A box that opens and shows what is in it; it ends by itself.
class Box : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT

 public:
  Box() : BackStop(BackOrder::Busy) {}

  // From the store, painted with its picture and colour. Its packs are in the inventory already.
  static void Open(const std::vector<PackDetail>& packs, const QString& imageUrl, const QString& color,
                   int vipSeconds);
  static void OpenCovers(CoverType type);
  // What completing a sub-collection earned: a pack, a box, hard covers or sleeves.
  static void OpenReward(CommonRewardType type, const Sprite& art, Callback<> ended);
};
