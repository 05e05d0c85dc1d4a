#pragma once
#include "shell/navigation/coins_pop_up.h"
#include "store/store_coins_scroll_view.h"

// A pop-up that sells coin bundles, some of which include VIP access. It can be opened from any screen.
class StoreCoinsPopUp : public CoinsPopUp {
  Q_OBJECT
  QML_ELEMENT
  PART(StoreCoinsScrollView, coins)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString text MEMBER text NOTIFY changed)
  // Error message if there is no connection, otherwise empty.
  Q_PROPERTY(QString networkText MEMBER networkText NOTIFY changed)
 public:
  void SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) override;
  Q_INVOKABLE void OnCloseButtonAction();
  void OnBack() override { OnCloseButtonAction(); }

 private:
  void SetSection(const QString& section);
  void ShowNetworkText(bool show);
  QString titleText, text, networkText;
  Callback<bool> closed_;
};
