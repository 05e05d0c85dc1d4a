#pragma once
#include <QString>
#include <functional>

#include "engine/callback.h"

// What the client needs from whoever has screens; UIManager fills it in. Without screens nobody is told.

// After silence: whether the same request shall go out again.
inline std::function<void(const Callback<bool>& again)> OfferRepeat = [](const Callback<bool>& again) {
  again(false);
};

// After the end of a session: whether he was a guest, who is let in again by himself and needn't be told.
inline std::function<bool()> LetGuestIn = [] { return false; };

// A message with one button, "OK".
inline std::function<void(const QString& title, const QString& message, const Callback<>& ok)> ShowAlert =
    [](const QString&, const QString&, const Callback<>&) {};
