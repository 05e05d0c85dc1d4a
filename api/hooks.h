#pragma once
#include <QString>
#include <functional>

#include "engine/callback.h"

// What the client needs from whoever has screens; UIManager fills it in. Without screens nobody is told.

// After silence: whether the same request shall go out again.
inline std::function<void(const Callback<bool>& again)> OfferRepeat = [](const Callback<bool>& again) {
  again(false);
};

// A message with one button, "OK".
inline std::function<void(const QString& title, const QString& message, const Callback<>& ok)> ShowAlert =
    [](const QString&, const QString&, const Callback<>&) {};
