#pragma once
#include <QString>

#include "engine/callback.h"

enum class NetworkProblem { Slow, Disconnected };

// The message to show when the server doesn't respond.
QString TextOf(NetworkProblem problem);

// Lets the user choose between reloading and returning to the home screen.
void OfferReload(NetworkProblem problem, Callback<> reload);

// Like OfferReload(), but checks the connection to choose the message. `retry` receives true if the user taps
// RELOAD, and false if they return home or close the alert.
void ShowRetryAlert(const Callback<bool>& retry);

// Shows a connection error with a single button, without the option to return home. `closed` receives whether
// the user tapped the button.
void ShowNetworkAlert(const QString& button, Callback<bool> closed = {});
