#pragma once
#include "engine/label.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_item.h"

// Whatever is for sale, in rows. It is given what stands on it:
//
//   shelf->Fill([this](const StoreShelf::Answer& answer) { … answer(success, offers); });
//
// The list shows by itself that it loads, and offers to try again.
class StoreShelf : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(Label, wipText)  // says that there is nothing

 public:
  using BaseView::BaseView;
  using Answer = Callback<bool, const std::vector<StoreOffer>&>;
  void Fill(std::function<void(const Answer&)> ask);
  void Reload() { offers.Restart(); }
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
