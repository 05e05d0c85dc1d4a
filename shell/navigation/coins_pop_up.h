#pragma once
#include "shell/navigation/pop_up_view.h"

// The pop-up for buying coins, which can open on top of any screen. It's implemented in the store module, but
// the top bar opens it, too, and can't depend on that module.
class CoinsPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoinsPopUp() : PopUpView(BackPriority::Shop) {}
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) = 0;

  // Emitted when a payment for coins fails, but not if the user cancels, or if they have paid but the coins
  // haven't been credited yet.
  inline static Event<> OnPaymentFailed;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `section` selects the text:
// "HeaderCoins" simply offers coins; other values name what the user needs them for, such as "Pack". For
// "VIP" and "SpinWheelVIP", the pop-up lists only bundles that include VIP access. `closed` receives whether
// the user bought any coins.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed = {});
