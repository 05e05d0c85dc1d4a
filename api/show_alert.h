#pragma once
#include "engine/callback.h"

class QString;

// A message with one button, "OK".
void ShowAlert(const QString& title, const QString& message, Callback<> ok = {});
