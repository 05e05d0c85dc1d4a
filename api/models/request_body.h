#pragma once
#include "api/record.h"

// The server expects the data of a request under the key "attributes".
template <class Attributes>
struct RequestBody {
  FIELD(Attributes, attributes)
};
