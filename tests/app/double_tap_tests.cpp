#include "engine/stage.h"
#include "shell/navigation/alert_view_controller.h"
#include "tests/shopper.h"

// The second tap must not press a button that has appeared because of the first one.
TEST(DoubleTap, HasTheSameEffectAsASingleTap) {
  Phone phone;
  const Shopper shopper(phone);
  const auto tapTwice = [&](const char* button) {
    phone.Sees(button).Wait(1);
    EXPECT_TRUE(phone.GetHand().DoubleTap(button)) << button;
    phone.Wait(2);
  };
  phone.Tap("250", "Rookie Pack").Sees("PROCEED").Wait(1);
  EXPECT_FALSE(phone.GetHand().CanTap("BOXES")) << "outside the dialog";
  tapTwice("PROCEED");
  EXPECT_EQ(shopper.Purchases(), 1);
  tapTwice("SKIP");
  phone.Sees("ROOKIE PACK");
  phone.Tap("HOME").Wait(2);
  Confirm("NEWS", "The league plays tonight.", {"NO", "YES"}, {Stage::Get(), [] {}});
  tapTwice("YES");
  phone.Sees("MINI GAMES");
}
