#pragma once
#include <QString>
#include <functional>

#include "engine/callback.h"

// Hooks through which the API client calls the user interface, which sets them at startup. The defaults are
// for programs without a user interface.

// Asks the user whether to retry a request that has timed out, and passes the user's choice to `answer`.
inline std::function<void(const Callback<bool>& answer)> AskToRetry = [](const Callback<bool>& answer) {
  answer(false);
};

// Called when the session has expired. If the user is a guest, requests a new session and returns true, so
// that no alert is shown.
inline std::function<bool()> RenewGuestSession = [] { return false; };

// Shows an alert with an OK button.
inline std::function<void(const QString& title, const QString& message, const Callback<>& ok)> ShowAlert =
    [](const QString&, const QString&, const Callback<>&) {};
