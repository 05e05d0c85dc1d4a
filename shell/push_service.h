#pragma once
#include <QString>

#include "engine/callback.h"

// Stands in for the phone's push service. Nothing arrives by itself; a test delivers:
//   PushService::Deliver(R"({"t": "store_coins"})");   while the app is open
//   PushService::Tap(R"({"t": "quest"})");             before it starts, or while it is in the background
class PushService {
 public:
  // Empty until the service has one.
  static QString GetToken();
  static void Deliver(const QString& notification) { onNotification(notification); }
  static void Tap(const QString& payload) { tapped_ = payload; }
  // What the tapped push carried; it is taken only once.
  static QString TakeTapped() { return std::exchange(tapped_, {}); }

  inline static Event<const QString&> onNotification;
  // The member of a notification in which the payload travels; without one the whole is the payload.
  static constexpr auto kPayloadKey = "engagement";

 private:
  inline static QString tapped_;
};
