#include "shell/purchase/ledger.h"

#include "engine/files.h"

namespace {

struct Page {
  FIELD(std::vector<Order>, orders)
};

QString LedgerFile() { return Files::Persistent() + "/orders.json"; }

bool Replace(const QString& id, const Order* order) {
  Page page{Ledger::Read()};
  std::erase_if(page.orders, [&](const Order& other) { return other.id == id; });
  if (order) page.orders.push_back(*order);
  return Files::Write(LedgerFile(), ToJson(page));
}

}  // namespace

std::vector<Order> Ledger::Read() {
  const auto data = Files::Read(LedgerFile());
  const auto page = data ? FromJson<Page>(*data) : std::nullopt;
  return page ? page->orders : std::vector<Order>();
}

bool Ledger::Write(const Order& order) { return Replace(order.id, &order); }
void Ledger::Strike(const QString& id) { Replace(id, nullptr); }
