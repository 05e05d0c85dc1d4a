#include "tests/phone.h"

TEST(Album, OpensOnTheTabThatWasAskedFor) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Sees("ALL CARDS").Wait(1).Picture("empty");
}
