#pragma once
#include "api/me.h"
#include "gameserver/core/database.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"

// Skips the rest of the pack opening animation.
inline void EndOpening(Phone& phone) { phone.Tap("SKIP").Wait(1); }
// Waits until the animation after buying a box has ended.
inline void EndBox(Phone& phone) {
  const char* note = "It's all in your album now!";
  phone.Sees(note).Wait(3).DoesNotSee(note);
}

// A user in the store. The getters read from the server's database.
class Shopper {
 public:
  static constexpr auto kBuy = "POST /inventory/v3/buy/with/coin";

  explicit Shopper(Phone& phone) : phone_(phone) { phone.PlayAsDemo().Tap("STORE").Wait(3); }

  int Coins() const { return phone_.Count("select coins from user where id = ?"); }
  int Purchases() const { return phone_.Count("select count(*) from sale where user = ?"); }
  int UnopenedPacks() const {
    return phone_.Count("select count(*) from pack where user = ? and not opened");
  }
  // Returns how many hours of VIP time the user has left, rounded.
  int VIPHours() const {
    return phone_.Count("select max(0, vip_until - now() + 1800) / 3600 from user where id = ?");
  }
  // Returns whether the server still has an item reserved for the user.
  bool IsHolding() const { return phone_.Count("select count(*) from hold where user = ?"); }

  // Checks that a purchase has ended cleanly, successful or not: the app shows the right coin balance and
  // responds to taps.
  void HasSettled() const {
    phone_.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    phone_.Sees(
        // the texts in the top bar: the level, the "Z" on the coin icon, and the coin balance
        QString("%1 Z %2").arg(Me().score.level, 2, 10, QLatin1Char('0')).arg(Coins()));
    EXPECT_EQ(Me().score.coins, Coins());
    phone_.Tap("HOME").Tap("STORE").Wait(2);
  }

 private:
  Phone& phone_;
};
