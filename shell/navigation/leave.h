#pragma once
#include <functional>

#include "engine/callback.h"
#include "shell/navigation/screen_rules.h"

// Returns true during the onboarding tour and the tutorials, which the user can't leave.
bool IsUserInTutorial();

// Returns whether the given part of the top or bottom bar is enabled. Tutorials and pack openings disable
// both bars; screens can disable individual parts by overriding ScreenRules::CanUse().
bool IsBarPartEnabled(BarPart part);

// Leaves the current screens by calling `go`. If one of them asks for confirmation (see
// ScreenRules::AskBeforeLeaving()), calls `go` only if the user agrees. `part` is what the user tapped.
void LeaveAfterConfirming(BarPart part, std::function<void()> go);
// Like LeaveAfterConfirming(), but for switching tabs within a main screen. The main screen stays open, so
// only its sub-screens can ask for confirmation.
void LeaveSubScreens(std::function<void()> go);

// Returns the question to ask before unsent text is discarded. The question is empty if `text` is blank, or
// if the button that the user tapped (`part`) only opens a pop-up, which keeps the text.
LeaveQuestion AskToDiscard(BarPart part, const QString& text);

// Asks whether to leave, like Confirm(), but Enter presses the left button, and the screens below the alert
// are paused until it is closed.
void ConfirmOverScreen(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes);
