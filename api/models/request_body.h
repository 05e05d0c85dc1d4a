#pragma once
#include "api/record.h"

// The server takes what it is told under one key.
template <class Attributes>
struct RequestBody {
  FIELD(Attributes, attributes)
};
