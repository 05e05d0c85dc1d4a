#pragma once
#include <QQuickItem>
#include <memory>

#include "engine/callback.h"

// Shows a spinner during a pending operation, until End() is called or the owner is destroyed. Operations
// with the same `parent` share one spinner, which stays until the last of them has ended.
class BusyIndicator {
 public:
  // Shows the spinner inside `parent`. If that is null, covers the whole screen and blocks taps.
  explicit BusyIndicator(const QObject* owner, QQuickItem* parent = nullptr);
  ~BusyIndicator() { End(); }
  Q_DISABLE_COPY_MOVE(BusyIndicator)
  void End() { delete operation_; }
  // Like End(), but also shows an alert if the request has timed out and this indicator blocked the whole
  // screen. Call it after handling the reply.
  void EndAfterReply();

 private:
  QPointer<QObject> operation_;
};

// Wraps a callback and blocks the whole screen until it has handled the reply. Use this instead of a plain
// callback if a second tap could cause harm:
//
//   api->PlaceBid(id, body, WithScreenBlocked(this, [this](bool success) { … }));
//
// The callback doesn't need to report errors, because the app shows an alert for server errors and timeouts.
// To handle a timeout without an alert, capture a BusyIndicator in a plain callback instead:
//
//   {this, [busy = std::make_shared<BusyIndicator>(this)] { … }}
//
// If the user can leave or use the screen while it loads, use WithSpinner(this, …). Lists need neither,
// because GridAdapter, which loads them, shows its own spinner.
template <class Function>
class WithScreenBlocked {
 public:
  WithScreenBlocked(const QObject* owner, Function function, QQuickItem* parent = nullptr)
      : owner_(owner),
        function_(std::move(function)),
        indicator_(std::make_shared<BusyIndicator>(owner, parent)) {}

  template <class... Args>
  operator Callback<Args...>() const {
    return {owner_, *this};
  }
  template <class... Args>
  void operator()(Args&&... args) const {
    const auto indicator = indicator_;
    Callback<Args...>(owner_, function_)(std::forward<Args>(args)...);
    indicator->EndAfterReply();
  }

 private:
  QPointer<const QObject> owner_;
  Function function_;
  std::shared_ptr<BusyIndicator> indicator_;
};

// Like WithScreenBlocked, but shows the spinner inside `view` and doesn't block taps.
template <class Function>
WithScreenBlocked<Function> WithSpinner(QQuickItem* view, Function function) {
  return {view, std::move(function), view};
}

// Retries a request after a short pause, but only if it has timed out. Meant for data that a screen loads
// automatically. Call this from the callback of the failed request:
//
//   if (!success) RetryIfTimedOut(this, [this] { Load(); });
void RetryIfTimedOut(const QObject* owner, std::function<void()> retry);

class LoadingSpinner {
 public:
  // Returns true while the whole screen is blocked by a pending operation.
  static bool IsLoaderIsRunning();
};
