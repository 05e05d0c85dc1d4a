#pragma once
#include "shell/navigation/base_view.h"

// Where coins are sold over any screen; the store draws and fills it.
class CoinsPopUp : public BaseView {
  Q_OBJECT
 public:
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) = 0;
};

// `drivenFrom` says who opened it; the section decides its words: "HeaderCoins" offers coins, others tell
// what the user has too few for. Once it is closed, it says whether he has bought any.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed = {});
