#include "home/quest_pop_up.h"

#include "engine/markup.h"
#include "home/quest_pop_up_reward.h"

void QuestPopUp::Open(const QuestData& quest, const Sprite& activity) {
  auto* view = PopUpView::Open<QuestPopUp>("Prefabs/Common/QuestPopup");
  if (!view) return;
  view->icon->SetSprite(activity);
  view->SetValues(quest);
}

void QuestPopUp::SetValues(const QuestData& quest) {
  titleText = Markup::Escape(quest.name.toUpper());
  descriptionText = Markup::Escape(quest.quest_desc.toUpper());
  detailDescriptionText = Markup::Escape(quest.activity_desc.toUpper());
  emit changed();
  for (const QuestReward& reward : quest.reward_settings)
    if (auto* row = Templates::Create<QuestPopUpReward>("Prefabs/Common/QuestPopUpReward", rewardContent))
      row->SetRewards(reward);
}
