#pragma once
#include "api/models/album.h"
#include "shell/navigation/pop_up_view.h"

// What completing a sub-collection earns, and the buttons that claim it.
class CollectionsRewardPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mRewardsScroll)  // the rows stand in it

 public:
  static void Open(const NewGroup& group);

 private:
  void SetRewardsData();
  void Claim(const CollectionRewardsRules& rule);

  NewGroup group;
};
