#pragma once
#include "api/models/album.h"
#include "shell/navigation/pop_up_view.h"

// Lists the rewards for completing a sub-collection, and lets the user claim them.
class CollectionsRewardPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mRewardsScroll)

 public:
  static void Open(const NewGroup& group);

 private:
  void SetRewardsData();
  void Claim(const CollectionRewardsRules& rule);

  NewGroup group;
};
