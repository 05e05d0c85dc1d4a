#pragma once
#include "collection/collection_cell.h"

// Shows one sub-collection: how many of its cards the user has, whether it's locked, and the state of its
// completion reward.
class CollectionGroupCell : public CompletionCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isLocked READ IsLocked NOTIFY changed)
  Q_PROPERTY(Reward reward READ GetReward NOTIFY changed)
  Q_PROPERTY(bool isExpiring READ IsRewardExpiring NOTIFY changed)

 public:
  enum Reward {
    NoReward,
    Claimable,
    NotEarned,
    Claimed,
    Expired,
  };
  Q_ENUM(Reward)
  static Reward RewardOf(const NewGroup& group, const GroupCounter& counter);
  // Returns true if any of the rewards has a deadline that hasn't passed yet.
  static bool IsExpiring(const NewGroup& group);

  void Load(const NewGroup& group);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void OnCollectionRewardClicked();

  bool IsLocked() const { return item.is_lcked == 1; }
  Reward GetReward() const { return reward; }
  bool IsRewardExpiring() const { return IsExpiring(item); }

 private:
  NewGroup item;
  Reward reward = NoReward;
};
