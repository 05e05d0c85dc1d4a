#pragma once
#include <memory>

#include "engine/callback.h"

// A state that lasts for as long as anybody keeps a copy: a screen is covered, the curtain is closed. A
// callback that holds one ends it with the answer, and so does an answer that never comes.
using Hold = std::shared_ptr<void>;

// Joins the holds that there are. `tell` hears of the first one (true), and when the last one has gone
// (false).
inline Hold TakeHold(std::weak_ptr<void>& held, const Callback<bool>& tell) {
  Hold hold = held.lock();
  if (!hold) {
    hold = std::shared_ptr<Callback<bool>>(new Callback(tell), [](Callback<bool>* told) {
      (*told)(false);
      delete told;
    });
    held = hold;
    tell(true);
  }
  return hold;
}
