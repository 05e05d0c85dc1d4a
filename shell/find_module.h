#pragma once
#include "engine/callback.h"

struct Modules;

// Finds the activity with this ID, loading the activities first if necessary. The callback gets nullptr if
// there is no such activity.
void FindModule(int mod_id, Callback<const Modules*> found);

// Tells the user which level unlocks the activity.
void ShowUnlockTip(const Modules& module);
