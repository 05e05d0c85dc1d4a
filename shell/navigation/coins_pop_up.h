#pragma once
#include "shell/navigation/pop_up_view.h"

// The pop-up that sells coins on top of any screen. The store module implements it.
class CoinsPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoinsPopUp() : PopUpView(BackPriority::Shop) {}
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) = 0;

  // not raised if the user canceled, or if the payment is still pending
  inline static Event<> OnPaymentFailed;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `section` selects the text:
// "HeaderCoins" simply offers coins; other values say what the user can't afford. `closed` receives whether
// the user has bought any coins.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed = {});
