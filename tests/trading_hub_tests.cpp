#include "engine/preferences.h"
#include "tests/phone.h"

TEST(TradingHub, IsIntroducedOnce) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("TradeIntroTutorial");
  phone.Tap("TRADING").Sees("WELCOME TO THE TRADING FLOOR").Wait(1).Picture("intro").Tap("OK").Wait(1);
  phone.Picture("create").Tap("HOME").Tap("TRADING").Wait(4).DoesNotSee("WELCOME TO THE TRADING FLOOR");
  for (const char* kind : {"TRADE WITH FRIENDS", "MATCH & TRADE", "OPEN TRADE"})
    phone.Tap("about " + QString(kind)).Wait(1).Picture(kind).Tap("OK").Wait(1);
  phone.Tap("TRADE WITH FRIENDS").Wait(2).Picture("friends");
}
