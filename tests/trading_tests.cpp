#include "tests/phone.h"

// The rooms of trades and auctions, as a collector walks through them.
TEST(Trading, IsWalkedThrough) {
  Phone phone;
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Picture("create");
  phone.Tap("OPEN TRADE").Wait(2).Picture("composer").Tap("pick").Wait(1).Picture("picked").Back().Wait(1);
  phone.Tap("MATCH & TRADE").Wait(2).Picture("match").Back().Wait(1);
  phone.Tap("TRADES").Wait(2).Picture("pool").Tap("MY TRADES").Wait(2).Picture("mine");
  phone.Tap("HOME").Tap("AUCTIONS").Wait(2).Picture("auctions").Tap("SELL A CARD").Wait(2).Picture("sell");
  phone.Back().Wait(1).Tap("ALL AUCTIONS").Wait(2).Picture("market");
}
