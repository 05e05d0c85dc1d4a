#pragma once
#include "api/models/covers.h"
#include "shell/ui/remote_image_behaviour.h"
#include "store/flip_cell.h"
#include "store/quantity_picker.h"

// A set of covers for the card hunt, sold for coins.
class StoreComboItem : public FlipCell {
  Q_OBJECT
  QML_ELEMENT
  PART(QuantityPicker, quantityPicker)
  PART(RemoteImageBehaviour, icon)
  Q_PROPERTY(QString packName READ Name NOTIFY changed)
  // number and kind of covers, such as "5 SLEEVES"
  Q_PROPERTY(QString cardCountText READ CountText NOTIFY changed)
  Q_PROPERTY(QString priceText READ PriceText NOTIFY changed)
  // Error message shown if the user still can't afford the covers after closing the pop-up for buying coins;
  // otherwise empty.
  Q_PROPERTY(QString popupText READ PopupText NOTIFY changed)
  Q_PROPERTY(QString longDescriptionText READ Description NOTIFY changed)
 public:
  using FlipCell::FlipCell;
  void SetDataForCombos(const ComboDetail& combo);
  Q_INVOKABLE void BuyAreanaButtonAction();

 protected:
  void OnCreated() override;

 private:
  QString Name() const;
  QString CountText() const;
  QString PriceText() const;
  QString Description() const;
  QString PopupText() const;
  int Cost() const { return _comboData.price * quantityPicker->Quantity(); }
  bool IsUnaffordable() const;
  void ResetQuantity();
  void AskForCoins();

  ComboDetail _comboData;
  bool wasOfferedCoins_ = false;  // whether buying coins was offered since the quantity was last reset
};
