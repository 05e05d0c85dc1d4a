#include "tests/phone.h"

TEST(ContestHub, ShowsWhatCanBeJoined) {
  Phone phone;
  phone.PlayAsDemo().Tap("CONTESTS").Sees("QUICK BREAK").Wait(1).Picture("contests-hub");
  phone.Wait(3).Picture("contests-welcome").Tap("OK").Tap("MY CONTESTS");
  phone.Sees("YOU HAVE NOT JOINED ANY UPCOMING CONTEST").Wait(1).Picture("contests-mine");
  phone.Tap("COMPLETED").Sees("FAN CUP").Tap("ALL");
  phone.Sees("QUICK BREAK");
}
