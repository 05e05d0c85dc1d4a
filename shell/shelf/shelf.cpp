#include "shell/shelf/shelf.h"

void Shelf::OnCreated() {
  offers.Show(
      tableView, [this](StoreItem* cell, const StoreOffer& offer, int) { cell->SetData(offer, this); },
      wipText);
}

void Shelf::Fill(std::function<void(const Answer&)> ask) {
  offers.fetch = [=, this](const auto& page) {
    // A list that is read again stays where it is.
    const auto answer = [=, this](bool success, const std::vector<StoreOffer>& found) {
      const double offset = tableView->Offset().y();
      page.Answer(success, found, false);
      tableView->SetOffset({0, qMin(offset, tableView->MaxOffset().y())});
    };
    ask({this, answer});
  };
  offers.Clear();
  offers.Restart();
}

void Shelf::OnSold(const QString& id, int quantity) {
  for (StoreOffer& offer : offers.items) {
    if (offer._id != id) continue;
    offer.sold += quantity;
    bought(offer.name, offer.price);
  }
  offers.Refresh();
  Close();
}
