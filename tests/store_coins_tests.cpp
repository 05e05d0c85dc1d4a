#include "shell/navigation/coins_pop_up.h"
#include "tests/phone.h"

TEST(StoreCoins, Look) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(1).Tap("COINS").Wait(3).Picture("coins-tab");
  phone.Tap("$4.99").Sees("BUY COINS").Picture("coins-question").Tap("CANCEL");
  for (const char* section : {"VIP", "HeaderCoins", "Pack", "SpinWheelVIP"}) {
    ShowCoinsPopUp("Test", section);
    phone.Wait(2).Picture(QString("coins-") + section).Tap("close").Wait(1);
  }
}
