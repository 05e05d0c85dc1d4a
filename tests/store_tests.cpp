#include "tests/shopper.h"

namespace {

void EndOpening(Phone& phone) { phone.Sees("sideways").Back().Wait(1); }

}  // namespace

TEST(Store, SellsPacksForCoins) {
  Phone phone;
  const Shopper shopper(phone);
  phone.Tap("PRIME TIME").Sees("COURT KINGS").Wait(2).Picture("shelf");
  const int coins = shopper.Coins(), packs = shopper.UnopenedPacks();
  phone.Tap("info", "Court Kings").Sees("a fair chance of more").Wait(1).Picture("back");
  phone.Tap("plus", "Court Kings").Tap("900", "Court Kings").Sees("1800 COINS").Picture("question");
  phone.Tap("PROCEED");
  EndOpening(phone);
  EXPECT_EQ(shopper.Coins(), coins - 1800);
  EXPECT_EQ(shopper.UnopenedPacks(), packs);
  shopper.HasSettled();
}
