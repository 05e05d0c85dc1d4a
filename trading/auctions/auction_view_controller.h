#pragma once
#include "api/models/card.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"

// The auction scene. It shows the fees, and has buttons to sell a card and to see all auctions or the user's
// own.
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
  // cards preselected on a card's details screen; the next auction that the user creates starts with them
  std::vector<Card> auctionCards;
};
