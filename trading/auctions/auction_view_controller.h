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
  // If the user has reached the daily limit, but `isRecordFresh` is false, reloads their record and tries
  // again, because the number of today's auctions may be from yesterday.
  void CreateAuction(bool isRecordFresh);
  // cards to preselect in the next auction; set if the user came from a card's details screen
  std::vector<Card> auctionCards;
};
