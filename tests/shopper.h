#pragma once
#include "api/me.h"
#include "gameserver/database.h"
#include "shell/waiting.h"
#include "tests/phone.h"

// After what brings cards: they are seen, and left.
inline void EndOpening(Phone& phone) { phone.Tap("SKIP").Wait(1); }
// After a purchase of boxes: the packs are shown, and the box goes away.
inline void EndBox(Phone& phone) {
  const char* note = "It's all in your album now!";
  phone.Sees(note).Wait(3).DoesNotSee(note);
}

// A collector who stands in the store, and what the league has written down about him.
class Shopper {
 public:
  static constexpr auto kBuy = "POST /inventory/v3/buy/with/coin";

  explicit Shopper(Phone& phone) : phone_(phone) {
    phone.PlayAsDemo().Tap("STORE").Wait(3);
    id_ = Me().user_id;
  }

  // The question mark stands for him.
  int Count(const char* sql) const {
    int count = 0;
    phone_.Server().Visit([&](Database& db) { count = int(db.Number(sql, {id_})); });
    return count;
  }
  int Coins() const { return Count("select coins from user where id = ?"); }
  int Purchases() const { return Count("select count(*) from sale where user = ?"); }
  int UnopenedPacks() const { return Count("select count(*) from pack where user = ? and not opened"); }
  // Returns the hours left of the user's VIP time, rounded.
  int VIPHours() const {
    return Count("select max(0, vip_until - now() + 1800) / 3600 from user where id = ?");
  }
  // Whether the server still holds an item in reserve for a sale.
  bool IsHolding() const { return Count("select count(*) from hold where user = ?"); }

  // After every sale, however it went: he sees what he has, and goes on.
  void HasSettled() const {
    phone_.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    phone_.Sees(
        QString("%1 Z %2").arg(Me().score.level, 2, 10, QLatin1Char('0')).arg(Coins()));  // "Z" is the coin
    EXPECT_EQ(Me().score.coins, Coins());
    phone_.Tap("HOME").Tap("STORE").Wait(2);
  }

 private:
  Phone& phone_;
  QString id_;
};
