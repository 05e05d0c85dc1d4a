#pragma once
#include <QVariantMap>

#include "engine/callback.h"

// Simulates the SDKs that phone apps use for engagement, campaigns and install tracking. The data that they
// would receive is written to "services.log" on the device, but tokens, email addresses and other personal
// data are masked.
class EngagementService {
 public:
  static void Send(const QString& kind, const QString& name, const QVariantMap& values = {});

  // The user has tapped a button in a campaign. The argument contains the button's link:
  //
  //   {"deepLink": {"t": "store_coins"}}
  inline static Event<const QString&> performedAction;
};
