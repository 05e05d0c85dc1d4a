#include "contests/contest_reward_popup.h"

#include "contests/contest_reward_item.h"
#include "engine/markup.h"

void ContestRewardPopup::Open(const ContestData& contest) {
  auto* view = PopUpView::Open<ContestRewardPopup>("Prefabs/Contest/ContestsRewardPopUp");
  if (!view) return;
  view->contestNameText = Markup::Escape(contest.name.toUpper());
  emit view->changed();
  int index = 0;
  for (const CReward& prize : contest.c_rewards)
    if (auto* row = Templates::Create<ContestRewardItem>("Prefabs/Contest/ContestRewardItem", view->rows))
      row->SetData(prize.rewards, prize.rank_from, prize.rank_to, index++);
}
