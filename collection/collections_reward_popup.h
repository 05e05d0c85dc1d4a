#pragma once
#include "api/models/album.h"
#include "shell/navigation/pop_up_view.h"

// What completing a sub-collection earns, and the buttons that claim it.
class CollectionsRewardPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mRewardsScroll)  // the rows stand in it

 public:
  using Counters = std::vector<GroupCounter>;

  // A claim, or a date that has come, changes the user's counters: they are read anew, and handed on.
  static void Open(const NewGroup& group, const GroupCounter& counter, Callback<const Counters&> changed);

 private:
  void SetRewardsData(const GroupCounter& counter);
  void Claim(const CollectionRewardsRules& rule);
  void GetUpdatedCounters();

  NewGroup group;
  Callback<const Counters&> changed;
};
