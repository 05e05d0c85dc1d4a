#include "collection/collections_reward_popup.h"

void CollectionsRewardPopup::Open(const NewGroup& /*group*/, const GroupCounter& /*counter*/,
                                  Callback<const Counters&> /*changed*/) {
  PopUpView::Open<CollectionsRewardPopup>("Prefabs/Album/CollectionsRewardPopup");
}
