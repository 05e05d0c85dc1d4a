#pragma once
#include <functional>
#include <string>
#include <vector>

#include "api/api_handler.h"

// A callback that can be passed to any API call. Records how often it was invoked, and whether the API call
// succeeded.
struct AnyCallback {
  struct Result {
    int times = 0;
    bool success = false;
  };
  template <class... Args>
  operator Callback<Args...>() const {
    return {owner, [result = result](Args... args) {
              ++result->times;
              result->success = Success(args...);
            }};
  }
  template <class First, class... Others>
  static bool Success(const First& first, const Others&...) {
    if constexpr (std::is_same_v<First, int>)
      return first == 200;
    else if constexpr (std::is_convertible_v<First, bool>)
      return first;
    else
      return false;
  }
  QObject* owner;
  Result* result;
};

// A call and the request that it should send. `request` is the verb and path, such as "GET /user/v4/user".
// `body` is the request's body or, for a form, the value of its "attributes" field.
struct CallRow {
  const char* name;
  std::function<void(APIHandler&, const AnyCallback&)> call;
  std::string request;
  std::string body = {};
  bool hasNoCallback = false;
};

// Each *_rows.cpp file adds the calls of one class, such as TradeCalls:
//
//   static const AddRows trade_rows({…});
class AddRows {
 public:
  explicit AddRows(std::vector<CallRow> rows) { All().insert(All().end(), rows.begin(), rows.end()); }
  static std::vector<CallRow>& All() {
    static std::vector<CallRow> rows;
    return rows;
  }
};
