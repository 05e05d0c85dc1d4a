#include "api/models/auction.h"

#include "api/server_clock.h"

int AuctionData::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }
