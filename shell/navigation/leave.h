#pragma once
#include <functional>

#include "engine/callback.h"
#include "shell/navigation/screen_rules.h"

// The user's first steps and lessons keep him where he is.
bool IsUserGuided();

// Whether this part of the bars reacts: whoever is guided, or watches a pack open, can't leave, and each
// screen has a say.
bool Reacts(BarPart part);

// Runs `go` at once, or after the user has agreed, if one of the screens that `part` leads away from asks.
void Leave(BarPart part, std::function<void()> go);
// The same for a tab of the main screen, which closes only the sub-screens.
void LeaveSubScreens(std::function<void()> go);

// What a screen asks that would take along a text that he has written.
LeaveQuestion AskToDrop(BarPart part, const QString& text);

// A question during which the main screen stands still.
void ConfirmOverScreen(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes);
