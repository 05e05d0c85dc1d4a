#pragma once
#include "shell/countdown.h"
#include "shell/ui/remote_image_behaviour.h"
#include "store/flip_cell.h"
#include "store/quantity_picker.h"
#include "store/store_offer.h"
#include "store/vip_bonus.h"

class OfferList;

// A pack or box in the store, with its price, a quantity picker and the time left to buy it.
class StoreItem : public FlipCell {
  Q_OBJECT
  QML_ELEMENT
  PART(QuantityPicker, quantityPicker)
  PART(VIPBonus, vipBonus)
  PART(RemoteImageBehaviour, icon)
  PART(RemoteImageBehaviour, frame)  // the picture behind the icon
  Q_PROPERTY(bool isBox READ IsBox NOTIFY changed)
  Q_PROPERTY(QString packName READ Name NOTIFY changed)
  Q_PROPERTY(QString cardCountText READ CountText NOTIFY changed)  // for example "5 CARDS"
  Q_PROPERTY(QString priceText READ PriceText NOTIFY changed)
  Q_PROPERTY(bool isForCoins READ IsForCoins NOTIFY changed)  // false if free or sold for real money
  Q_PROPERTY(QString offerTag READ OfferTag NOTIFY changed)   // "20% OFF", "ONE-TIME OFFER" or empty
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
  Q_PROPERTY(QString description MEMBER description NOTIFY changed)  // text on the front of the cell
  // text on the back of the cell; if empty, the cell can't be flipped
  Q_PROPERTY(QString longDescription MEMBER longDescription NOTIFY changed)
  Q_PROPERTY(bool canPurchase READ CanPurchase NOTIFY changed)  // false if sold out
  Q_PROPERTY(bool isWaiting READ IsWaiting NOTIFY changed)  // not available yet; priceText shows a countdown
  Q_PROPERTY(bool hasExtrasInRow MEMBER hasExtrasInRow NOTIFY changed)
  Q_PROPERTY(bool isHighlight READ IsHighlight NOTIFY changed)
  Q_PROPERTY(QString sound READ Sound NOTIFY changed)  // played when a buy or quantity button is tapped

 public:
  using FlipCell::FlipCell;
  void SetData(const StoreOffer& offer, OfferList* list);
  Q_INVOKABLE void BuyButtonAction();
  bool CanPurchase() const { return !offer.IsSoldOut(); }

  // True if any item in this row has a quantity picker or VIP bonus, so that all items in the row reserve
  // space for it. Set this before calling SetData().
  bool hasExtrasInRow = true;

 protected:
  void OnCreated() override;

 private:
  bool IsBox() const { return offer.isBox; }
  QString Name() const;
  QString CountText() const;
  QString PriceText() const { return IsWaiting() ? waitText : offer.PriceText(); }
  bool IsWaiting() const { return !waitText.isEmpty(); }
  bool IsForCoins() const { return offer.isForCoins && offer.price > 0; }
  QString OfferTag() const;
  bool IsHighlight() const { return offer.isHighlight; }
  QString Sound() const { return offer.isBox && !offer.isVIP ? "" : "button_tap"; }

  void ResetQuantity();
  void AskForCoins();
  void ServerCheckSuccess();
  QString ConfirmationText(int quantity) const;

  StoreOffer offer;
  QPointer<OfferList> offerList;
  QString description, longDescription, timerText, waitText;
  Countdown countdown;
};
