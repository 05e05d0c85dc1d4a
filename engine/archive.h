#pragma once
#include "engine/callback.h"

class QString;

// Extracts ZIP archives downloaded from a server.
class Archive {
 public:
  // Runs on a background thread. Skips entries that would be written outside the folder, and fails if the
  // archive is too large.
  static void Unpack(const QString& archive, const QString& folder, Callback<bool> done);
};
