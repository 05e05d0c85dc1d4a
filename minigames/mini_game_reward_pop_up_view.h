#pragma once
#include "api/models/mystery_box.h"
#include "shell/navigation/pop_up_view.h"

// What a mini-game has brought, once the server has paid it out. It counts the rewards into the user's
// record, and celebrates VIP time when it is closed: the game needs to do neither.
class MiniGameRewardPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rewardsParent)  // the rows stand in it
  Q_PROPERTY(bool hasCards READ HasCards NOTIFY changed)

 public:
  // The source names the game in the analytics. `closed` is told once, whatever happens; at once when there
  // are no rewards.
  static void Open(const std::vector<BaseReward>& rewards, const MysteryBoxClaimData& claimed,
                   const QString& source, Callback<> closed);

  Q_INVOKABLE void OnCloseButtonAction() { OnCancelAction(); }
  Q_INVOKABLE void OnViewCardsButtonAction();

 signals:
  void changed();

 protected:
  void OnDestroyed() override;

 private:
  void SetData(const std::vector<BaseReward>& won, const MysteryBoxClaimData& claimed);
  int Count(CommonRewardType kind) const;
  bool HasCards() const { return !claimedCardsList.empty(); }

  std::vector<BaseReward> rewards;
  std::vector<Card> claimedCardsList;
  Callback<> closed_;
};
