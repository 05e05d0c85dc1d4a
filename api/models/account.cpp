/*
 * Splits the time until a VIP membership expires into days, hours, minutes and seconds.
 */
#include "api/models/account.h"

RemainingTime UserVIPResponseData::GetRemainingTime(qint64 currentTimestamp) const {
  const qint64 left = expires_at - currentTimestamp;
  // For example, 93784 seconds left are 1 day and 7384 seconds, which gives 1, 2, 3 and 4. Both
  // timestamps must be in seconds.
  const int ofDay = int(left % 86400);
  return {int(left / 86400), ofDay / 3600, ofDay % 3600 / 60, ofDay % 60};
}
