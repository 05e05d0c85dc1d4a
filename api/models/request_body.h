#pragma once
#include "api/record.h"

// The JSON body of a request. The server expects the data under the key "attributes".
template <class Attributes>
struct RequestBody {
  FIELD(Attributes, attributes)
};
