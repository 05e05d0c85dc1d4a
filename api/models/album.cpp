/*
 * Computes the seconds until a rule's expiry time, as measured by ServerClock.
 */
#include "api/models/album.h"

#include "api/server_clock.h"

// Depending on `reward_on_end_date`, this counts down to when claiming starts or to when it ends.
int CollectionRewardsRules::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
