#pragma once
#include "api/record.h"

// The fields that all server responses have in common.
struct BaseResponse {
  FIELD(int, status)
  FIELD(QString, message)
  FIELD(QString, timestamp)  // server time, in seconds or milliseconds since 1970
};

template <class Data>
struct DataResponse : BaseResponse {
  FIELD(std::optional<Data>, data)
};
