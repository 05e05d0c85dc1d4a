#include "tests/phone.h"

TEST(HomeTour, LeadsANewcomerFromTheWelcomeToFreeBars) {
  Phone phone;
  phone.Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM").Sees("START").Wait(1).Picture("1-welcome");
  phone.Tap("START").Sees("SURPRISE").Wait(1).Picture("2-rewards");
  phone.Tap("REWARDS").Sees("GRAB YOUR FREE COINS").Wait(1).Picture("3-coins");
  phone.Tap("coins of the day").Sees("CLAIM YOUR FREE PACK").Wait(1).Picture("4-pack");
  phone.Tap("free pack").Wait(6).Picture("5-opening").Tap("SKIP").Wait(3);
  phone.Sees("EXPLORE TOLM GAMES").Picture("6-activities").Tap("ACTIVITIES").Wait(2).Picture("7-over");
  phone.Tap("STORE").Sees("ROOKIE PACK");
}
