#pragma once
#include "api/me.h"
#include "gameserver/database.h"
#include "shell/waiting.h"
#include "tests/phone.h"

// After what brings cards: they are seen, and left.
inline void EndOpening(Phone& phone) { phone.Tap("SKIP").Wait(1); }
// After what brings a box.
inline void EndBox(Phone& phone) { phone.Tap("OK").Wait(1); }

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

  // After every sale, however it went: he sees what he has, and goes on.
  void HasSettled() const {
    phone_.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    phone_.Sees(QString::number(Coins()));
    EXPECT_EQ(Me().score.coins, Coins());
    phone_.Tap("HOME").Tap("STORE").Wait(2);
  }

 private:
  Phone& phone_;
  QString id_;
};
