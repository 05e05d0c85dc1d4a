#include "shell/purchase/open_orders.h"

#include "engine/files.h"

namespace {

struct OrderList {
  FIELD(std::vector<Order>, orders)
};

QString OrdersFile() { return Files::Persistent() + "/orders.json"; }

bool Replace(const QString& id, const Order* order) {
  OrderList list{OpenOrders::Read()};
  std::erase_if(list.orders, [&](const Order& other) { return other.id == id; });
  if (order) list.orders.push_back(*order);
  return Files::Write(OrdersFile(), ToJson(list));
}

}  // namespace

std::vector<Order> OpenOrders::Read() {
  const auto data = Files::Read(OrdersFile());
  const auto list = data ? FromJson<OrderList>(*data) : std::nullopt;
  return list ? list->orders : std::vector<Order>();
}

bool OpenOrders::Write(const Order& order) { return Replace(order.id, &order); }
void OpenOrders::Remove(const QString& id) { Replace(id, nullptr); }
