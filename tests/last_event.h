#pragma once
#include "engine/files.h"

// The values of the last analytics event of that name, as JSON; empty if there was none.
inline QString LastEvent(const QString& name) {
  const QString log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  const QString start = " event " + name + ' ';
  return log.contains(start) ? log.section(start, -1).section('\n', 0, 0) : QString();
}
