#pragma once
#include "shell/navigation/base_view.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_item.h"

// The offer and quantity that the user wants to buy.
struct OfferPurchase {
  StoreOffer offer;
  int quantity = 1;
  QString drivenFrom;  // what led the user to this list, for analytics
  int coins = 0;       // the user's balance before the purchase, for analytics
};

// Base class for lists of items for sale. Derived classes implement the purchase. To fill the list:
//
//   list->Fill([this](const OfferList::Answer& answer) { … answer(success, offers); });
//
// The list shows a spinner while it loads, and a RELOAD button if loading fails.
class OfferList : public BaseView {
  Q_OBJECT
  QML_ANONYMOUS
  PART(TableView, tableView)

 public:
  using BaseView::BaseView;
  using Answer = Callback<bool, const std::vector<StoreOffer>&>;
  void Fill(std::function<void(const Answer&)> request);
  void Reload() { offers.Restart(); }
  // Called when the user has confirmed a purchase. The implementation must call `ended` with whether the
  // purchase succeeded. It must finish the purchase even if the user leaves the screen, which destroys this
  // list.
  virtual void Buy(const OfferPurchase& order, const Callback<bool>& ended) = 0;
  virtual void OnDeclined(const OfferPurchase& order) = 0;  // called when the user cancels the purchase
  // Call this after a purchase. Updates the remaining stock, and closes the pop-up if this list is in one.
  void OnSold(const QString& id, int quantity);
  Callback<> Close;  // closes the pop-up that contains this list, if any
  // called after a purchase, with the item's name and unit price
  Callback<const QString&, double> bought;

  QString drivenFrom;  // what led the user to this list, for analytics

 protected:
  void OnCreated() override;

 private:
  GridAdapter<StoreOffer, StoreItem> offers;
};
