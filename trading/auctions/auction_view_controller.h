#pragma once
#include "api/models/card.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"

// The auction scene: what a sale costs, and the ways to sell, to buy and to one's own.
class AuctionViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, auctionInfoText)

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnDismissedSubviews(const QVariant&) override { Refresh(); }
  Q_INVOKABLE void OnAuctionCreate();
  Q_INVOKABLE void OnViewAllAuction();
  Q_INVOKABLE void OnViewMyAuction();

 protected:
  void OnCreated() override;

 private:
  void Refresh();
  void ShowFees();
  std::vector<Card> auctionCards;  // that came along from a card's own screen, for the next composer
};
