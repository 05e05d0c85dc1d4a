#pragma once
#include "api/models/mystery_box.h"
#include "minigames/reward_totals.h"
#include "shell/navigation/pop_up_view.h"

// Shows the rewards of a mini-game after the server has granted them. It also updates the user's balance in
// the app and shows the VIP celebration if they won VIP time, so the games don't have to.
class MiniGameRewardPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rewardsParent)
  Q_PROPERTY(bool hasCards READ HasCards NOTIFY changed)

 public:
  // `source` is the name of the game for analytics. Calls `closed` when the pop-up closes, or right away if
  // it can't be opened or there are no rewards.
  static void Open(const RewardTotals& rewards, const MysteryBoxClaimData& claimed, const QString& source,
                   Callback<> closed);

  Q_INVOKABLE void OnCloseButtonAction() { OnCancelAction(); }
  Q_INVOKABLE void OnViewCardsButtonAction();

 protected:
  void OnDestroyed() override;

 private:
  void SetData(const RewardTotals& rewards, const MysteryBoxClaimData& claimed);
  bool HasCards() const { return !claimedCardsList.empty(); }

  RewardTotals rewards_;
  std::vector<Card> claimedCardsList;
  Callback<> closed_;
};
