#include "contests/contest_reward_popup.h"

void ContestRewardPopup::Open(const ContestData&) {
  PopUpView::Open<ContestRewardPopup>("Prefabs/Contest/ContestsRewardPopUp");
}
