#pragma once
#include "shell/navigation/pop_up_view.h"

// The pop-up for buying coins, which can open on top of any screen. Implemented in the store module.
class CoinsPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoinsPopUp() : PopUpView(BackPriority::Shop) {}
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) = 0;

  // not sent if the user cancels, or if the payment is still pending
  inline static Event<> OnPaymentFailed;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `section` selects the text:
// "HeaderCoins" for a plain offer, or what the user wants to get with the coins, such as "Pack". `closed`
// receives whether the user bought any coins.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed = {});
