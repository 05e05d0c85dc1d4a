#pragma once
#include <optional>

#include "engine/label.h"
#include "shell/navigation/base_view.h"

struct ReferralBonus;

// What it brings to invite a friend, and the invitation.
class ReferFriendView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, selfBonusText)
  PART(Label, termsText)
  PART(Label, minPurchaseText)

 public:
  // None while the terms are not known: the template's own words stay.
  void SetView(const std::optional<ReferralBonus>& bonus, double minPurchase);
  Q_INVOKABLE void OnInviteButtonAction();
};
