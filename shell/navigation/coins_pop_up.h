#pragma once
#include "shell/navigation/base_view.h"

// Where coins are sold over any screen; the store draws and fills it.
class CoinsPopUp : public BaseView {
  Q_OBJECT
 public:
  virtual void SetView(const QString& drivenFrom, const QString& section, Callback<> closed) = 0;
};

// `drivenFrom` says who opened it; the section decides its words: "HeaderCoins" offers coins, others tell
// what the user has too few for.
void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<> closed = {});
