#include "store/offer_list.h"

#include <ranges>

void OfferList::OnCreated() {
  const auto bind = [this](StoreItem* cell, const StoreOffer& offer, int index) {
    const auto row = offers.items | std::views::drop(index - index % tableView->fixedCol) |
                     std::views::take(tableView->fixedCol);
    cell->hasExtrasInRow = std::ranges::any_of(
        row, [](const StoreOffer& other) { return other.HasQuantity() || other.ShownVIPHours(); });
    cell->SetData(offer, this);
  };
  offers.Show(tableView, bind);
}

void OfferList::Fill(std::function<void(const Answer&)> request) {
  offers.fetch = [=, this](const auto& page) {
    // Keep the scroll position when the list is reloaded.
    const auto answer = [=, this](bool success, const std::vector<StoreOffer>& found) {
      const double offset = tableView->Offset().y();
      page.Answer(success, found, false);
      tableView->SetOffset({0, qMin(offset, tableView->MaxOffset().y())});
    };
    request({this, answer});
  };
  offers.Clear();
  offers.Restart();
}

void OfferList::OnSold(const QString& id, int quantity) {
  for (int i = 0; i < int(offers.items.size()); ++i) {
    StoreOffer& offer = offers.items[size_t(i)];
    if (offer._id != id) continue;
    offer.sold += quantity;
    // Update only this item, because SetData() resets the quantity that the user has chosen.
    if (auto* cell = qobject_cast<StoreItem*>(tableView->CellAt(i))) cell->SetData(offer, this);
    bought(offer.name, offer.price);
  }
  Close();
}
