#pragma once
#include <QString>

#include "engine/callback.h"

enum class NoAnswer { Slow, Disconnected };

// What the user is told when the server doesn't answer.
QString TextOf(NoAnswer why);

// He goes home, or tries again.
void OfferReload(NoAnswer why, Callback<> reload);

// The same for a request that insists: whoever goes home, or puts the question aside, says no.
void AskToRepeat(const Callback<bool>& again);

// One button, for where there is nothing to go back to. `gone` hears whether it was tapped.
void ShowNetworkAlert(const QString& button, Callback<bool> gone = {});
