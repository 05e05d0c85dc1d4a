#pragma once
#include "api/record.h"

// The fields that all server responses have in common.
struct BaseResponse {
  FIELD(int, status)
  FIELD(QString, message)
  // server time, in seconds since 1970; only the reply to GetServerTimeStamp() contains milliseconds
  FIELD(QString, timestamp)
};

template <class Data>
struct DataResponse : BaseResponse {
  FIELD(std::optional<Data>, data)
};
