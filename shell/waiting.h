#pragma once
#include <QQuickItem>
#include <memory>

#include "engine/callback.h"

// One thing that is waited for. A wheel turns until it ends, or its owner is gone; all who wait at one place
// share a wheel, which stays for the last of them.
class Wait {
 public:
  // Over one item the wheel only turns; over the whole screen (none) it also keeps fingers off.
  explicit Wait(const QObject* owner, QQuickItem* over = nullptr);
  ~Wait() { End(); }
  Q_DISABLE_COPY_MOVE(Wait)
  void End() { delete mark_; }
  // The same for who has heard what came. When no answer did, he is told so, unless something has been said
  // already or he waits for more.
  void EndAnswered();

 private:
  QPointer<QObject> mark_;
};

// Stands in place of {this, answered} where a second tap would do harm: the screen is covered until the
// answer has been dealt with. Somebody waits, so a call without an answer says so, unless the function does;
// a server that refuses has said why. A failure needs no word from the function.
//
//   api->PlaceBid(id, body, Waiting(this, [this](bool success) { … }));
//
// Where it goes on whatever comes, the function holds a Wait of its own instead: {this, [wait =
// std::make_shared<Wait>(this)] { … }}.
//
// What can be left or used while it loads takes Loading(this, …) instead, and a list needs neither: its
// GridAdapter shows what it waits for.
template <class Function>
class Waiting {
 public:
  Waiting(const QObject* owner, Function function, QQuickItem* over = nullptr)
      : owner_(owner), function_(std::move(function)), wait_(std::make_shared<Wait>(owner, over)) {}

  template <class... Args>
  operator Callback<Args...>() const {
    return {owner_, *this};
  }
  template <class... Args>
  void operator()(Args&&... args) const {
    const auto wait = wait_;
    if (owner_) function_(std::forward<Args>(args)...);
    wait->EndAnswered();
  }

 private:
  QPointer<const QObject> owner_;
  Function function_;
  std::shared_ptr<Wait> wait_;
};

// The same for what a view only shows: the wheel turns in it, and the player goes on as he likes.
template <class Function>
Waiting<Function> Loading(QQuickItem* view, Function function) {
  return {view, std::move(function), view};
}

// What a screen shows by itself is asked for again after silence, until an answer comes; a server that
// refuses has said why. For the callback of the failed call:
//
//   if (!success) AskAgain(this, [this] { Load(); });
void AskAgain(const QObject* owner, std::function<void()> ask);

class LoadingSpinner {
 public:
  // Something covers the screen until it is answered.
  static bool IsLoaderIsRunning();
};
