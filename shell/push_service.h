#pragma once
#include <QString>

#include "engine/callback.h"

// Simulates a phone's push service. Only tests send pushes:
//   PushService::Deliver(R"({"t": "store_coins"})");   while the app is open
//   PushService::Tap(R"({"t": "quest"})");             while the app is closed or in the background
class PushService {
 public:
  // Returns this device's push token, which is created on first use.
  static QString GetToken();
  static void Deliver(const QString& notification) { onNotification(notification); }
  static void Tap(const QString& payload) { tapped_ = payload; }
  // Returns the payload of the push that the user tapped, and clears it.
  static QString TakeTapped() { return std::exchange(tapped_, {}); }

  inline static Event<const QString&> onNotification;
  // JSON key of the payload in a notification. Without this key, the whole notification is the payload.
  static constexpr auto kPayloadKey = "engagement";

 private:
  inline static QString tapped_;
};
