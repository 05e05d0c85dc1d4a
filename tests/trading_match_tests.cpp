#include "gameserver/database.h"
#include "shell/waiting.h"
#include "tests/phone.h"
#include "trading/trade_match_create_handler.h"

namespace {

// Collectors who have three cards each, of players whose names tell them apart.
class Table {
 public:
  explicit Table(Phone& phone) : phone_(phone) {}

  // Takes up the device of that player, who is signed in from the first time on.
  Phone& Sit(const QString& name) {
    phone_.Take(name);
    if (phone_.GetHand().PassUntil([&] { return phone_.IsSeeing("NEW USER") || phone_.IsSeeing("HOME"); }) &&
        phone_.IsSeeing("NEW USER"))
      phone_.PlayAs(name);
    return phone_;
  }
  QString Id(const QString& name) { return Text("select id from user where nick_name = ?", {name}); }
  QString Card(int design) {
    return Text("select card_name from design where card_meta_id = ?", {QString::number(design)});
  }
  void Deal(const QString& name, const QList<int>& designs) {
    phone_.Server().Visit([&](Database& db) {
      for (int design : designs)
        db.Run(
            "insert into copy (card_meta_id, user, created) select ?, id, now() from user where nick_name = "
            "?",
            {QString::number(design), name});
    });
  }

 private:
  QString Text(const char* sql, const QVariantList& values) {
    QString text;
    phone_.Server().Visit([&](Database& db) { text = db.Text(sql, values); });
    return text;
  }
  Phone& phone_;
};

}  // namespace

TEST(TradingMatch, ADirectTradeBetweenTwoDevices) {
  Phone phone;
  Table table(phone);
  table.Sit("Bob");
  table.Sit("Ann");
  table.Deal("Ann", {4, 5, 6});
  table.Deal("Bob", {7, 8, 9});
  phone.Tap("TRADING").Wait(1);
  TradeMatchCreateHandler::OpenForFriend(table.Id("Bob"));
  phone.Wait(2).Tap("pick", table.Card(7)).Wait(1).Tap("pick", table.Card(8)).Wait(1).Picture("want");
  phone.Tap("go on")
      .Wait(2)
      .Tap("pick", table.Card(4))
      .Wait(1)
      .Picture("give")
      .Tap("go on")
      .Wait(1)
      .Picture("confirm");
}

TEST(TradingMatch, AMatch) {
  Phone phone;
  Table table(phone);
  for (const char* name : {"Bob", "Cat", "Ann"}) table.Sit(name);
  table.Deal("Ann", {4, 5, 6});
  table.Deal("Bob", {7, 8, 9, 700});
  table.Deal("Cat", {10, 11, 700});
  phone.Restart().Tap("TRADING").Wait(1).Tap("MATCH & TRADE").Wait(1).Tap("FILTER").Tap("COLLECTION").Wait(1).Picture("collection");
}
