#pragma once
#include "api/models/store.h"
#include "shell/countdown.h"
#include "shell/ui/remote_image_behaviour.h"
#include "store/flip_cell.h"
#include "store/vip_bonus.h"

class StoreDealsScrollView;

// A deal: several items for a single price. Some deals can be bought only once, others only for a limited
// time.
class StoreDealItem : public FlipCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, icon)
  PART(VIPBonus, vipBonus)
  Q_PROPERTY(QString dealName READ Name NOTIFY changed)
  Q_PROPERTY(QString description READ Description NOTIFY changed)
  Q_PROPERTY(QString priceText READ PriceText NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)  // empty if the deal doesn't expire
  Q_PROPERTY(bool isOneTimeOffer READ IsOneTimeOffer NOTIFY changed)
  // the items in the deal, each with an "icon" and a "text"
  Q_PROPERTY(QVariantList contents READ Contents NOTIFY changed)
 public:
  using FlipCell::FlipCell;
  void SetDealData(const StoreDealData& deal, StoreDealsScrollView* list);
  Q_INVOKABLE void OnBuyAction();

 private:
  QString Name() const;
  QString Description() const;
  QString PriceText() const;
  bool IsOneTimeOffer() const { return deal.IsOneTimeOffer(); }
  QVariantList Contents() const;
  QString ConfirmationText() const;

  StoreDealData deal;
  QPointer<StoreDealsScrollView> list;
  QString timerText;
  Countdown countdown;
};
