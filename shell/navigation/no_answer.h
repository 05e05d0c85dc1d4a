#pragma once
#include "engine/callback.h"

enum class NoAnswer { Slow, Disconnected };

// Tells the user that the server didn't answer. He goes home, or tries again.
void OfferReload(NoAnswer why, Callback<> reload);
