#pragma once
#include "engine/label.h"
#include "shell/navigation/base_view.h"
#include "shell/shelf/store_item.h"
#include "shell/ui/grid_adapter.h"

// What the player wants to have of it.
struct ShelfOrder {
  StoreOffer offer;
  int quantity = 1;
  QString drivenFrom;  // what led him to the shelf
  int coins = 0;       // that he had, for the analytics
};

// Whatever is for sale, in rows. Each store has its own, which knows how things are sold there. It is given
// what stands on it:
//
//   shelf->Fill([this](const Shelf::Answer& answer) { … answer(success, offers); });
//
// The list shows by itself that it loads, and offers to try again.
class Shelf : public BaseView {
  Q_OBJECT
  QML_ANONYMOUS
  PART(TableView, tableView)
  PART(Label, wipText)  // says that there is nothing

 public:
  using BaseView::BaseView;
  using Answer = Callback<bool, const std::vector<StoreOffer>&>;
  void Fill(std::function<void(const Answer&)> ask);
  void Reload() { offers.Restart(); }
  // He has said yes; `ended` tells whether it was sold, for each try. What he buys doesn't need the shelf.
  virtual void Sell(const ShelfOrder& order, const Callback<bool>& ended) = 0;
  virtual void OnDeclined(const ShelfOrder& order) = 0;  // he has said no
  // So many have just been sold to him: what is left is shown.
  void OnSold(const QString& id, int quantity);
  Callback<> Close;                         // in a pop-up: something else takes its place
  Callback<const QString&, double> bought;  // its name, and what one of it costs

  QString drivenFrom;  // what led the player here, for the analytics

 protected:
  void OnCreated() override;

 private:
  GridAdapter<StoreOffer, StoreItem> offers;
};
