#pragma once
#include <functional>

#include "engine/callback.h"
#include "shell/navigation/screen_rules.h"

// Whether the user is still in the onboarding tour or in a tutorial. Neither can be left.
bool IsUserInTutorial();

// Whether this part of the top or bottom bar is enabled. Tutorials and pack openings disable both bars; each
// screen can disable parts of them with CanUse().
bool IsBarPartEnabled(BarPart part);

// Calls `go`, which leaves the current screens. If one of them has a question (see
// ScreenRules::AskBeforeLeaving()), the user must agree first.
void LeaveAfterConfirming(BarPart part, std::function<void()> go);
// The same for switching tabs inside a main screen. Only the sub-screens are asked, because the main screen
// stays open.
void LeaveSubScreens(std::function<void()> go);

// For screens with a text field: returns the question to ask before unsent text is lost. There is no question
// if the text is blank or if `part` only opens a pop-up.
LeaveQuestion AskToDiscard(BarPart part, const QString& text);

// Like Confirm(), but also pauses the screens below until the alert is closed.
void ConfirmOverScreen(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes);
