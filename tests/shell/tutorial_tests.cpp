#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "tests/phone.h"

TEST(Tutorials, CardPickingTutorialIsShownOnlyOnce) {
  const QString card = "TAP HERE TO PICK A CARD", copy = "PICK A COPY";
  Phone phone;
  phone.PlayAsDemo();
  for (const char* step : {"CardSelect", "DuplicateCardSelect"}) Preferences::Delete(step);
  // Duplicate all cards, so that the tutorial also explains how to choose a copy. The duplicates have no
  // serial number, so the test can find the original copy by its number.
  Json first;
  phone.Server().WithDatabase([&](Database& db) {
    first = db.Row(R"(select card_name, serial || '/' || card_limit as number
      from copy join design using (card_meta_id) where user = (select min(id) from user)
      order by created desc, power_rank desc, card_meta_id + 0 limit 1)");
    db.Run("insert into copy (card_meta_id, user, created) select card_meta_id, user, created from copy");
  });
  const auto text = [&](const char* key) { return QString::fromStdString(first[key]); };
  phone.Tap("TRADING").Tap("OPEN TRADE").Sees(card).Wait(1).Picture("card");
  EXPECT_FALSE(phone.GetHand().CanTap("FILTER")) << "only the card can be picked";
  phone.Back().Wait(1).Sees(card).Tap("pick", text("card_name"));
  phone.Sees(copy)
      .DoesNotSee(card)
      .Wait(1)
      .Picture("copy")
      .Tap("pick", text("number"))
      .Wait(1)
      .DoesNotSee(copy);
  phone.Back().Sees("1/9").Wait(1).Picture("picked");
  // Even if the user hasn't seen the tutorial yet, it must not appear when they deselect a card.
  Preferences::Delete("DuplicateCardSelect");
  phone.Tap("pick", text("card_name")).Sees("DUPLICATE CARDS").Wait(2).DoesNotSee(copy).Back().Wait(1);
  // If they select a copy before seeing the tutorial, it never appears, even after they deselect the copy.
  phone.Sees("1/9").Tap("pick", text("card_name")).Sees("DUPLICATE CARDS").Wait(1);
  for (const char* count : {"0/9", "1/9", "0/9"}) phone.Tap("pick", text("number")).Wait(0.5).Sees(count);
  phone.Back().Wait(1).Tap("pick", text("card_name")).Sees("DUPLICATE CARDS").Wait(2).DoesNotSee(copy);
  phone.Back().Wait(1).Back().Wait(1);
  phone.Tap("OPEN TRADE").Wait(3).DoesNotSee(card);
}

TEST(Tutorials, CardPickingTutorialIsSkippedIfACardIsAlreadyPicked) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("CardSelect");
  phone.Server().Break("POST /user-cards", Fault::Hang);
  phone.Tap("TRADING").Tap("OPEN TRADE").Wait(1);
  phone.Server().EndFaults();
  // Pick a card before the tutorial starts.
  while (!phone.GetHand().CanTap("pick")) phone.Wait(0.02);
  phone.GetHand().Tap("pick");
  phone.Wait(3).DoesNotSee("TAP HERE TO PICK A CARD").Sees("1/9");
}

TEST(Tutorials, GuideTheUserThroughTheFirstTradeMatch) {
  const QString filter = "FILTERS HELP YOU PICK THE CARD YOU NEED QUICKLY!", next = "TAP HERE TO CONTINUE";
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("TradeMatchTutorial");
  phone.Tap("TRADING").Tap("MATCH & TRADE").Sees(filter).Wait(1).Picture("filter").Tap("FILTER").Wait(2);
  phone.DoesNotSee(filter).Tap("COLLECTION").Tap("Base Set").Tap("SUB-COLLECTION").Tap("Cedar Hollow Owls");
  phone.Tap("APPLY").Wait(2).DoesNotSee(filter).Tap("pick").Wait(2.5).DoesNotSee(next).Sees(next);
  phone.Wait(1).Picture("next");
  phone.Tap("go on").Wait(2).DoesNotSee(next).Back().Wait(1).Tap("MATCH & TRADE").Wait(3).DoesNotSee(filter);
}

// If the list of copies stayed open, it would hide the button for the next step.
TEST(Tutorials, ListOfCopiesClosesAfterACardIsPicked) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("TradeMatchTutorial");
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user, created) select card_meta_id, user, created from copy");
  });
  phone.Tap("TRADING").Tap("TRADE WITH FRIENDS").Tap("UPANDUNDER").Sees("FILTERS HELP YOU").Wait(1);
  phone.Tap("FILTER").Wait(1).Tap("APPLY").Wait(2);
  phone.Tap("pick").Sees("DUPLICATE CARDS").Wait(1).Tap("pick").Wait(1);
  phone.DoesNotSee("DUPLICATE CARDS").Sees("1/9").Sees("TAP HERE TO CONTINUE").Tap("go on").Sees("0/9");
}

TEST(Tutorials, AreNotShownAgainAfterBeingSkipped) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("TradeMatchTutorial");
  phone.Tap("TRADING").Tap("MATCH & TRADE").Tap("SKIP").Wait(1).DoesNotSee("SKIP");
  phone.Back().Tap("MATCH & TRADE").Wait(3).DoesNotSee("SKIP");
  phone.Tap("HOME").Sees("ARE YOU SURE YOU WANT TO GO BACK?");
}
