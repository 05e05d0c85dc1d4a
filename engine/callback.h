#pragma once
#include <QPointer>
#include <functional>
#include <utility>

// A function that is called only while its owner exists, for example:
//
//   api->GetAlbums(20, {this, [this](bool success, …) { … }});
//
// The function can omit the last parameters, unless it has `auto` parameters. Calling an empty callback does
// nothing.
template <class... Args>
class Callback {
 public:
  Callback() = default;
  template <class Function>
  Callback(const QObject* owner, Function function) : owner_(const_cast<QObject*>(owner)) {
    if constexpr (std::is_invocable_v<Function&, Args...>)
      function_ = std::move(function);
    else
      function_ = IgnoreLastArgs(std::function(std::move(function)));
  }

  void operator()(Args... args) const {
    if (function_ && owner_) function_(std::forward<Args>(args)...);
  }
  explicit operator bool() const { return function_ && owner_; }
  // Returns whether the owner has been destroyed.
  bool IsOrphaned() const { return function_ && !owner_; }
  QObject* Owner() const { return owner_; }

 private:
  template <class Result, class... Used>
  static auto IgnoreLastArgs(std::function<Result(Used...)> function) {
    return [function](Used... used, const auto&...) { function(std::forward<Used>(used)...); };
  }

  QPointer<QObject> owner_;
  std::function<void(Args...)> function_;
};

// An event with any number of listeners. A listener is removed automatically when its owner is destroyed.
template <class... Args>
class Event {
 public:
  void Listen(Callback<Args...> callback) { listeners_.push_back(std::move(callback)); }
  void RemoveListener(const QObject* owner) {
    for (auto& listener : listeners_)
      if (listener.Owner() == owner) listener = {};
  }
  void Clear() { listeners_.clear(); }
  bool HasListeners() const {
    for (const auto& listener : listeners_)
      if (listener) return true;
    return false;
  }
  void operator()(Args... args) {
    std::erase_if(listeners_, [](const auto& listener) { return !listener; });
    const auto current = listeners_;  // a copy, because listeners can add or remove listeners
    for (const auto& listener : current) listener(args...);
  }

 private:
  std::vector<Callback<Args...>> listeners_;
};
