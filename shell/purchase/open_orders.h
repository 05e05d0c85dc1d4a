#pragma once
#include "api/record.h"

// A sale for real money: who gets what, whatever happens on the way.
struct Order {
  FIELD(QString, id)
  FIELD(QString, user)
  FIELD(QString, itemId)
  FIELD(QString, productId)
  FIELD(QString, productType)
  FIELD(int, dealType)  // 1: a deal on the home screen, 2: in the store
  FIELD(int, refusals)  // how often the server has said no to its receipt
};

// The orders that aren't settled, kept on this device. One is written down before the store asks for money.
class OpenOrders {
 public:
  static std::vector<Order> Read();
  static bool Write(const Order& order);  // in place of what stood under its id
  static void Strike(const QString& id);
};
