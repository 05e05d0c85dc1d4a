#pragma once
#include "api/record.h"

// The server expects a request's data under the key "attributes".
template <class Attributes>
struct RequestBody {
  FIELD(Attributes, attributes)
};
