#pragma once
#include <QVariantMap>

#include "engine/callback.h"

// Stands in for the services that watch over apps on phones (engagement, campaigns, installs): what they
// would be told goes into a file on the device, "services.log", without tokens, addresses and other things
// that are nobody's business.
class EngagementService {
 public:
  static void Send(const QString& kind, const QString& name, const QVariantMap& values = {});

  // A campaign's button that leads into the app: {"deepLink": {"t": "store_coins"}}.
  inline static Event<const QString&> performedAction;
};
