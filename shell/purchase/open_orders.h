#pragma once
#include "api/record.h"

// An unfinished real-money purchase.
struct Order {
  FIELD(QString, id)
  FIELD(QString, user)
  FIELD(QString, itemId)
  FIELD(QString, productId)
  FIELD(QString, productType)
  FIELD(int, dealType)  // 1 for a deal bought on the home screen, 2 for one bought in the store, otherwise 0
  FIELD(int, refusedDays)   // on how many days the server has rejected the receipt
  FIELD(qint64, refusedAt)  // server time when the last of these days began, in seconds since 1970
};

// Stores unfinished orders on the device. Each order is saved before the user is asked to pay.
class OpenOrders {
 public:
  static std::vector<Order> Read();
  static bool Write(const Order& order);  // replaces the order with the same ID; returns false on failure
  static void Remove(const QString& id);
};
