#include "tests/phone.h"

TEST(Home, ShowsWhatTheDayHolds) {
  Phone phone;
  phone.PlayAsDemo().Wait(2).Picture("activities");
  phone.Tap("REWARDS").Wait(2).Picture("rewards");
}
