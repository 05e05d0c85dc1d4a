/*
 * Counts down to a pack's expires_at by ServerClock.
 */
#include "api/models/store_item.h"

#include "api/server_clock.h"

int PackDetail::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
