#pragma once
#include <memory>

#include "engine/callback.h"

// Keeps a state active, such as "the screen is covered", while at least one copy of this object exists. A
// callback can capture a copy to keep the state active until the callback has run or been discarded.
using Hold = std::shared_ptr<void>;

// Returns a copy of the existing hold, or a new one if there is none. Calls `onChange` with true when a new
// hold is created, and with false when its last copy is destroyed.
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
