/*
 * Counts down to a deal's expires_at by ServerClock.
 */
#include "api/models/store.h"

#include "api/server_clock.h"

int StoreDealData::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
