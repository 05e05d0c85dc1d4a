#pragma once
#include "api/record.h"

// The fields that all replies have in common.
struct BaseResponse {
  FIELD(int, status)
  FIELD(QString, message)
  FIELD(QString, timestamp)  // the server's time in seconds or milliseconds
};

// A reply with data.
template <class Data>
struct DataResponse : BaseResponse {
  FIELD(std::optional<Data>, data)
};
