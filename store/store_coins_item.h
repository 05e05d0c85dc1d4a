#pragma once
#include "api/models/store.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"
#include "store/vip_bonus.h"

class StoreCoinsScrollView;

// A bundle of coins sold for real money.
class StoreCoinsItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(VIPBonus, vipBonus)
  PART(RemoteImageBehaviour, iconImage)
  Q_PROPERTY(QString packName READ Name NOTIFY changed)
  Q_PROPERTY(QString coinsValue READ CoinsValue NOTIFY changed)
  Q_PROPERTY(QString priceText READ PriceText NOTIFY changed)
  Q_PROPERTY(QString offerTag READ OfferTag NOTIFY changed)  // "25% MORE", "ONE-TIME OFFER" or empty
  Q_PROPERTY(bool isBestOffer MEMBER isBestOffer NOTIFY changed)
  Q_PROPERTY(bool isHighlight READ IsHighlight NOTIFY changed)
 public:
  using TableViewCell::TableViewCell;
  void SetData(const CoinsBundle& bundle, bool isBest, StoreCoinsScrollView* list);
  Q_INVOKABLE void BuyButtonAction();

 private:
  QString Name() const;
  QString CoinsValue() const { return QString::number(_coinData.no_of_coins); }
  QString PriceText() const;
  QString OfferTag() const;
  bool IsHighlight() const { return _coinData.isHighlight; }

  CoinsBundle _coinData;
  QPointer<StoreCoinsScrollView> list_;
  bool isBestOffer = false;
};
