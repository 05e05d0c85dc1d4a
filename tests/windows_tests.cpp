#include "collection/completion_feast.h"
#include "engine/stage.h"
#include "tests/phone.h"

// Each form and list, in windows of any shape: what must be tapped there is in reach. The pictures are for
// people.
TEST(Windows, OfAnyShapeLeaveEverythingInReach) {
  for (const QSize size : {QSize(540, 960), QSize(1400, 788), QSize(1920, 1080), QSize(360, 640)}) {
    Phone phone;
    Stage::Get()->Window()->resize(size);
    const auto look = [&](const char* page, const char* button) {
      phone.Wait(1).Picture(QStringLiteral("%1-%2").arg(size.width()).arg(page));
      EXPECT_TRUE(phone.GetHand().CanTap(button)) << button << " at " << size.width();
    };
    phone.Tap("EXISTING USER");
    look("sign-in", "LOGIN");
    phone.Tap("FORGOT PASSWORD?");
    look("forgotten", "SEND");
    phone.Back().Back().Tap("NEW USER");
    look("team", "IRON VALLEY");
    phone.Tap("IRON VALLEY").Tap("CONFIRM").EndTour().Tap("profile");
    look("profile", "SHOWCASE");
    phone.Tap("STORE").Tap("POWER UPS").Wait(1);
    look("deals", "$3.99");
    phone.Tap("FREE COINS");
    look("free-coins", "WATCH A VIDEO");
    phone.Tap("WATCH A VIDEO");
    look("film", "CLOSE");
    phone.Tap("CLOSE").Tap("NEWS");
    look("news", "Search the news");
    phone.Tap("HOME");
    look("home", "profile");
    phone.Tap("spin wheel");
    look("wheel", "SPIN");
    phone.Tap("VIP");
    look("wheel-vip", "GET VIP");
    phone.Tap("CLOSE").Back().Wait(1);
    phone.Tap("settings");
    look("settings", "HELP AND SUPPORT");
    phone.Tap("HELP AND SUPPORT").Wait(1);
    look("help", "back");
    phone.Back().Tap("PROMO CODE");
    look("promo", "REDEEM");
    phone.Back().Tap("SIGN UP");
    look("sign-up", "SIGN UP");
    phone.Back();
    CompletionFeast::Open({.group_name = "Court Kings"}, {{.type = "coins", .count = 1500}}, "15/15");
    look("feast", "OK");
  }
}
