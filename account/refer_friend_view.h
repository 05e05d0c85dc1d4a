#pragma once
#include "shell/navigation/base_view.h"

struct ReferralBonus;

// Explains the reward for inviting a friend, and lets the user share an invitation.
class ReferFriendView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  // The following texts are empty until the terms of the referral bonus are loaded.
  Q_PROPERTY(QString selfBonusText MEMBER selfBonusText NOTIFY changed)
  Q_PROPERTY(QString termsText MEMBER termsText NOTIFY changed)
  Q_PROPERTY(QString minPurchaseText MEMBER minPurchaseText NOTIFY changed)

 public:
  Q_INVOKABLE void OnInviteButtonAction();

 protected:
  void OnFirstActive() override;

 private:
  void ShowTerms(const ReferralBonus& bonus, double minPurchase);

  QString selfBonusText, termsText, minPurchaseText;
};
