#pragma once
#include "engine/callback.h"

class QString;

// Zip archives from a server.
class Archive {
 public:
  // Beside the frames. Entries that would leave the folder are passed over, and an archive that would fill
  // the device is refused.
  static void Unpack(const QString& archive, const QString& folder, Callback<bool> done);
};
