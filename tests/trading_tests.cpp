#include "gameserver/database.h"
#include "tests/phone.h"

// The collector with a history: each kind of trade is under way or over, with badges and a showcase.
TEST(Trading, TheDemoHasAHistory) {
  Phone phone;
  phone.Server().Visit([](Database& db) { db.Run("delete from proposal"); });
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Tap("MY TRADES").Wait(2).Picture("active");
  phone.Sees("ACCEPT")
      .ScrollTo("VIEW ALL OFFERS")
      .Tap("VIEW ALL OFFERS")
      .Wait(2)
      .Picture("offers")
      .Back()
      .Wait(1);
  phone.Tap("TRADE STATUS").Wait(1).Tap("COMPLETED").Tap("APPLY").Wait(2).Picture("completed");
  phone.Tap("TRADE STATUS").Wait(1).Tap("DECLINED").Tap("APPLY").Wait(2).Picture("declined");
  phone.DoesNotSee("You have no declined trades.");
  phone.Tap("HOME")
      .Tap("AUCTIONS")
      .Wait(2)
      .Picture("auctions")
      .Tap("MY AUCTIONS")
      .Wait(2)
      .Picture("selling")
      .Tap("HOME")
      .Tap("YES");
  phone.Tap("profile").Wait(2).Picture("badges").Tap("SHOWCASE").Wait(2).Picture("showcase");
}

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
