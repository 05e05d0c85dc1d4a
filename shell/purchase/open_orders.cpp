#include "shell/purchase/open_orders.h"

#include "engine/files.h"

namespace {

struct Page {
  FIELD(std::vector<Order>, orders)
};

QString OrdersFile() { return Files::Persistent() + "/orders.json"; }

bool Replace(const QString& id, const Order* order) {
  Page page{OpenOrders::Read()};
  std::erase_if(page.orders, [&](const Order& other) { return other.id == id; });
  if (order) page.orders.push_back(*order);
  return Files::Write(OrdersFile(), ToJson(page));
}

}  // namespace

std::vector<Order> OpenOrders::Read() {
  const auto data = Files::Read(OrdersFile());
  const auto page = data ? FromJson<Page>(*data) : std::nullopt;
  return page ? page->orders : std::vector<Order>();
}

bool OpenOrders::Write(const Order& order) { return Replace(order.id, &order); }
void OpenOrders::Remove(const QString& id) { Replace(id, nullptr); }
