#pragma once
#include <memory>

#include "engine/callback.h"

// Keeps a state active, such as "the screen is covered", while at least one copy of this object exists. A
// callback can capture a copy to keep the state active until the callback has run or been discarded.
using Hold = std::shared_ptr<void>;

// Keeps a state active until the last copy of the returned Hold is destroyed. Calls `onChange` when the state
// becomes active (true) or inactive (false).
inline Hold TakeHold(std::weak_ptr<void>& existing, const Callback<bool>& onChange) {
  Hold hold = existing.lock();
  if (!hold) {
    hold = std::shared_ptr<Callback<bool>>(new Callback(onChange), [](Callback<bool>* callback) {
      (*callback)(false);
      delete callback;
    });
    existing = hold;
    onChange(true);
  }
  return hold;
}
