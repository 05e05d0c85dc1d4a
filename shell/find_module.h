#pragma once
#include "engine/callback.h"

struct Modules;

// Tells the state of an activity, and asks the server first while the activities aren't known. None: it isn't
// among them.
void FindModule(int mod_id, Callback<const Modules*> found);

// What a locked one needs.
void ShowUnlockTip(const Modules& module);
