#include "minigames/claimed_cards_pop_up_view.h"

#include "shell/reward_text.h"

void ClaimedCardsPopUpView::Open(int packs, const std::vector<Card>& cards, Callback<> closed) {
  auto* view = PopUpView::Open<ClaimedCardsPopUpView>("Prefabs/MiniGames/ClaimedCardsPopUpView");
  if (!view) return closed();
  view->closed_ = std::move(closed);
  view->rewardValueText = RewardText(packs, CommonRewardType::Pack);
  view->claimedCardsList.Show(view->tableView, [](SmallCardCell* cell, Card& card, int index) {
    card.haveIt = true;
    cell->LoadNew(card, index, {.bottomPanelHide = true});
  });
  view->claimedCardsList.Begin(cards, false);
  emit view->changed();
}
