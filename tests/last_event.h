#pragma once
#include "engine/files.h"

// Returns the parameters of the latest analytics event with this name as JSON, or an empty string if there
// was none.
inline QString LastEvent(const QString& name) {
  const QString log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  const QString start = " event " + name + ' ';
  return log.contains(start) ? log.section(start, -1).section('\n', 0, 0) : QString();
}
