#pragma once
#include "engine/callback.h"

struct Modules;

// Passes the activity with this ID, or nullptr if there is none. Loads the activities first if necessary.
void FindModule(int mod_id, Callback<const Modules*> found);

// Tells the user which level unlocks the activity.
void ShowUnlockTip(const Modules& module);
