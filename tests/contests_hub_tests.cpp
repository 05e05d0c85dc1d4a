#include "tests/phone.h"

TEST(ContestHub, ShowsWhatCanBeJoined) {
  Phone phone;
  phone.PlayAsDemo().Tap("CONTESTS").Sees("QUICK BREAK").Wait(1).Picture("contests-hub");
  phone.Wait(3).Picture("contests-welcome").Tap("OK").Tap("MY CONTESTS");
  phone.Sees("YOU HAVE NOT JOINED ANY UPCOMING CONTEST").Wait(1).Picture("contests-mine");
  phone.Tap("COMPLETED")
      .Sees("YOU HAVE NO COMPLETED CONTESTS")
      .Tap("ALL")
      .Tap("QUICK BREAK")
      .Wait(2)
      .Picture("contests-builder")
      .Back();
  phone.Wait(1).Sees("QUICK BREAK");
}
