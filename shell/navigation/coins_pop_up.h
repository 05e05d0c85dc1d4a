#pragma once
#include "shell/navigation/pop_up_view.h"

// Where coins are sold over any screen; the store draws and fills it.
class CoinsPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoinsPopUp() : PopUpView(BackOrder::Shop) {}
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) = 0;

  inline static Event<> OnPaymentFailed;  // for good, and not by the user's wish
};

// `drivenFrom` says who opened it; the section decides its words: "HeaderCoins" offers coins, others tell
// what the user has too few for. Once it is closed, it says whether he has bought any.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed = {});
