#pragma once
#include "engine/label.h"
#include "shell/navigation/base_view.h"

struct ReferralBonus;

// Explains the reward for inviting a friend, and lets the user share an invitation.
class ReferFriendView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, selfBonusText)
  PART(Label, termsText)
  PART(Label, minPurchaseText)

 public:
  Q_INVOKABLE void OnInviteButtonAction();

 protected:
  void OnFirstActive() override;

 private:
  void ShowTerms(const ReferralBonus& bonus, double minPurchase);
};
