#pragma once
#include "api/record.h"

// The envelope of every reply.
struct BaseResponse {
  FIELD(int, status)
  FIELD(QString, message)
  FIELD(QString, timestamp)  // the server's time in seconds or milliseconds
};

// A reply that brings something along.
template <class Data>
struct DataResponse : BaseResponse {
  FIELD(std::optional<Data>, data)
};
