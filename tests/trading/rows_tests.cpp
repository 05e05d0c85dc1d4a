#include "api/server_clock.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"
#include "trading/all_trades_view.h"
#include "trading/trade_actions.h"
#include "trading/trade_match_details_view_controller.h"

// The buttons depend on the trade's type and state, on who created it, and on whose turn it is.
TEST(TradeRow, ButtonsDependOnTheTradeState) {
  enum Owner { Mine, Theirs };
  enum Turn { MyTurn, TheirTurn };
  struct Row {
    const char *type, *status;
    Owner owner;
    Turn turn;
    int bids;
    bool hasBid;
    // button captions, plus "chat" if the users can chat, and "ended" if the trade ended without an exchange
    const char* buttons;
  };
  const Row rows[] = {
      {"matching", "pending", Theirs, MyTurn, 0, false, "ACCEPT COUNTER DECLINE chat"},
      {"matching", "pending", Theirs, TheirTurn, 0, false, "COUNTER DECLINE chat"},
      {"matching", "pending", Mine, TheirTurn, 0, false, "REVISE DELETE chat"},
      {"matching", "waiting", Mine, MyTurn, 1, false, "ACCEPT REVISE DECLINE chat"},
      {"matching", "successful", Mine, MyTurn, 1, false, "VIEW NEW CARDS"},
      {"matching", "rejected", Theirs, MyTurn, 0, false, "ended"},
      {"direct", "pending", Theirs, MyTurn, 0, false, "ACCEPT COUNTER DECLINE chat"},
      {"direct", "pending", Theirs, TheirTurn, 0, false, "COUNTER DECLINE chat"},
      {"direct", "pending", Mine, TheirTurn, 0, false, "REVISE DELETE chat"},
      {"direct", "waiting", Mine, MyTurn, 1, false, "ACCEPT DECLINE DELETE chat"},
      {"direct", "rejected", Theirs, MyTurn, 0, false, "COUNTER chat"},
      {"direct", "rejected", Mine, TheirTurn, 0, false, "ended"},
      {"direct", "closed", Theirs, MyTurn, 0, false, "ended"},
      {"direct", "successful", Theirs, MyTurn, 0, false, "VIEW NEW CARDS"},
      {"open", "pending", Mine, TheirTurn, 0, false, "DELETE TRADE"},
      {"open", "waiting", Mine, TheirTurn, 2, false, "VIEW ALL OFFERS DELETE TRADE"},
      {"open", "waiting", Theirs, TheirTurn, 2, false, "PLACE A BID"},
      {"open", "waiting", Theirs, TheirTurn, 2, true, "VIEW ALL OFFERS DELETE BID"},
      {"open", "rejected", Theirs, TheirTurn, 2, true, "PLACE A BID"},
      {"open", "closed", Theirs, TheirTurn, 2, true, "VIEW ALL OFFERS"},
      {"open", "successful", Mine, TheirTurn, 2, false, "VIEW NEW CARDS"},
  };
  ServerClock::Set(1000);
  for (const Row& row : rows) {
    TradeResponse trade;
    trade.type = row.type;
    trade.status = row.status;
    trade.expires_at = 5000;
    trade.user_info.user_id = row.owner == Mine ? "me" : "other";
    trade.accept_owner = row.turn == MyTurn ? "me" : "other";
    trade.bids_count = row.bids;
    trade.placed_bid = row.hasBid;
    const TradeOptions options = OptionsFor(trade, "me");
    QStringList buttons;
    for (const TradeButton& button : options.buttons) buttons << button.caption;
    if (options.canChat) buttons << "chat";
    if (options.isRejected) buttons << "ended";
    EXPECT_EQ(buttons.join(' ').toStdString(), row.buttons) << row.type << ' ' << row.status;
  }
}

// Checks all the text in a trade's row. The trade offers one card for two.
TEST(TradeRow, ShowsWhoOffersWhat) {
  Phone phone;
  UserDetailsResponseModel me;
  me.user_id = "me";
  GameManager::GetInstance()->dataHandler->SetLocalUserDetails(me);
  ServerClock::Set(1000);
  const auto fill = [](auto user, const char* id, const char* name, int cards) {
    user.user_id = id;
    user.nick_name = name;
    user.cards_count = cards;
    return user;
  };
  const struct {
    const char *type, *status;
    bool isMine;
    int bids;
    const char* accepted;
    const char* texts;
    int gives = 1, wants = 2;
  } cases[] = {
      {"open", "pending", true, 0, "",
       "YOU GIVE|YOU GET|OPEN TRADE FROM|ME|7 cards|01:06:40|Hi!|NO BID RECEIVED|DELETE TRADE"},
      {"open", "waiting", true, 1, "",
       "YOU GIVE|YOU GET|OPEN TRADE FROM|ME|7 cards|01:06:40|Hi!|1 BID RECEIVED|VIEW ALL OFFERS|DELETE "
       "TRADE"},
      {"open", "waiting", false, 2, "",
       "OFFERS|WANTS|OPEN TRADE FROM|CAT|12 cards|01:06:40|Hi!|2 BIDS RECEIVED|PLACE A BID"},
      {"open", "successful", false, 2, "me",
       "OFFERS|BID|OPEN TRADE FROM|CAT|12 cards|Hi!|2 BIDS RECEIVED|VIEW NEW CARDS"},
      {"direct", "pending", true, 0, "",
       "YOU GIVE|YOU GET|DIRECT TRADE SENT|BOB|1 card|01:06:40|Hi!|REVISE|DELETE"},
      {"direct", "waiting", true, 0, "",
       "YOU GIVE|YOU GET|DIRECT TRADE SENT|BOB|1 card|01:06:40|Counteroffer|ACCEPT|DECLINE|DELETE"},
      {"direct", "pending", false, 0, "",
       "YOU GIVE|YOU GET|DIRECT TRADE FROM|CAT|12 cards|01:06:40|Hi!|COUNTER|DECLINE"},
      {"direct", "rejected", false, 0, "",
       "YOU GIVE|YOU GET|DIRECT TRADE FROM|CAT|12 cards|01:06:40|Hi!|COUNTER"},
      {"direct", "successful", false, 1, "me",
       "YOU GIVE|YOU GET|DIRECT TRADE FROM|CAT|12 cards|Hi!|VIEW NEW CARDS", 2, 1},
      {"matching", "pending", true, 0, "",
       "YOU GIVE|YOU GET|TRADE MATCH SENT|BOB|1 card|01:06:40|Hi!|REVISE|DELETE"},
      {"matching", "successful", true, 1, "me",
       "YOU GIVE|YOU GET|TRADE MATCH SENT|BOB|1 card|Hi!|VIEW NEW CARDS"},
      {"matching", "rejected", false, 0, "", "YOU GIVE|YOU GET|TRADE MATCH FROM|CAT|12 cards|Hi!|DECLINED"},
      {"matching", "expired", false, 0, "", "YOU GIVE|YOU GET|TRADE MATCH FROM|CAT|12 cards|Hi!|CLOSED"},
  };
  auto* row = Templates::Create<TradeMatchTradeCell>("Prefabs/Trade/TradeRow", Stage::Get()->Canvas());
  ASSERT_TRUE(row);
  row->setSize({1536, 970});
  row->setVisible(false);
  const QStringList otherTexts = phone.GetHand().Texts();
  row->setVisible(true);
  AllTradesView list;
  for (const auto& [type, status, isMine, bids, accepted, texts, gives, wants] : cases) {
    TradeResponse trade;
    trade.type = type;
    trade.status = status;
    trade.expires_at = 5000;
    trade.trade_message = "Hi!";
    if (trade.status == "waiting" || (isMine && trade.status == "successful"))
      trade.accept_owner = me.user_id;
    trade.bids_count = bids;
    trade.bids.resize(bids);
    trade.accepted_bid_user_id = accepted;
    trade.user_info =
        isMine ? fill(TradeUserDetails(), "me", "Me", 7) : fill(TradeUserDetails(), "cat", "Cat", 12);
    trade.friend_details = fill(BidUserDetails(), "bob", "Bob", 1);
    trade.offered_cards.resize(1);
    trade.preferred_cards.resize(2);
    row->SetData(trade, &list);
    QStringList seen = phone.GetHand().Texts();
    for (const QString& text : otherTexts) seen.removeAll(text);
    EXPECT_EQ(seen.join('|').toStdString(), texts) << type << ' ' << status;
    EXPECT_EQ(row->sides->gives->Count(), gives) << type << ' ' << status;
    EXPECT_EQ(row->sides->wants->Count(), wants) << type << ' ' << status;
  }
  DestroyNow(row);
}

namespace {

// Adds a trade that expires in this many minutes, created by a collector (a user simulated by the server).
// Unless it is an open trade, it is offered to the demo user.
void ListTrade(Database& db, const char* type, const QString& message, int minutes) {
  const auto collector = db.Number("select min(id) from collector");
  db.Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
              select ?, user, ?, '[' || min(id) || ']', '[1]', now() - ?3, now() - ?3, now() + 60 * ?3
              from copy where user = ?4)",
         {type, message, minutes, collector});
  if (qstrcmp(type, "open") == 0) return;
  db.Run(R"(insert into offer (trade, user, gives, takes, turn, updated)
              select trade.id, me.id, wants, gives, me.id, updated from trade, user me
              where trade.id = ? and me.nick_name = 'DemoPlayer')",
         {db.LastId()});
}

}  // namespace

TEST(TradeList, LoadsMoreTradesWhileTheUserScrolls) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    for (int i = 1; i <= 40; ++i) ListTrade(db, "open", QStringLiteral("Open %1").arg(i), 30 + i);
    for (int i = 1; i <= 40; ++i) ListTrade(db, "direct", QStringLiteral("Mine %1").arg(i), 100 + i);
  });
  phone.PlayAsDemo().Tap("TRADING").Wait(1).Tap("TRADES").ScrollTo("Open 1");
  phone.Type("Search by card", "nobody").Sees("No trades found for that card.").Back().Sees("Mine 40");
  phone.Tap("MY TRADES").ScrollTo("Mine 40");
  phone.Tap("TRADE STATUS").Wait(1).Tap("DECLINED").Tap("APPLY").Sees("You have no declined trades.");
}

TEST(TradeList, RemovesATradeSixteenMinutesBeforeItExpires) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { ListTrade(db, "direct", "The last minutes", 17); });
  phone.PlayAsDemo().Tap("TRADING").Wait(1).Tap("MY TRADES").Sees("The last minutes");
  phone.Sees("00:16:30").Wait(25).Sees("00:16:00").Sees("You have no active trades.");
}

TEST(TradeList, UpdatesWhenTheUserGetsANotification) {
  Phone phone;
  phone.PlayAsDemo().Tap("TRADING").Wait(1).Tap("MY TRADES").Sees("You have no active trades.");
  phone.Server().WithDatabase([](Database& db) {
    ListTrade(db, "direct", "Brand new", 100);
    db.Run("insert into note (user, others, sent_time) select user, '{}', now() from session");
  });
  phone.Wait(60).Sees("Brand new").Tap("chat").Sees("Write something");
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update offer set status = 'rejected' where trade = (select max(id) from trade)");
    db.Run("insert into note (user, others, sent_time) select user, '{}', now() from session");
  });
  phone.Wait(60).Back().Sees("You have no active trades.");
}

// The trade has nine cards on each side, and its creator's name and comment contain markup and line breaks.
TEST(TradeRow, MarkupInUserTextDoesNotBreakTheLayout) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    const auto me = db.Number("select id from user where nick_name = 'DemoPlayer'"),
               collector = db.Number("select min(id) from collector");
    const auto nineOf = [&](qint64 user) {
      return db.Text("select json_group_array(id) from (select id from copy where user = ? limit 9)", {user});
    };
    const QString comment = "<size=200><color=red>BUY</color>\n\n&lt;b&gt; " + QString(80, 'W');
    db.Run("update user set nick_name = ? where id = ?", {"<b>Queen</b>\n" + QString(60, 'W'), collector});
    db.Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
                values ('direct', ?, ?, ?, ?, now(), now(), now() + 90000))",
           {collector, comment, nineOf(collector), nineOf(me)});
    db.Run("insert into offer (trade, user, gives, takes, turn, updated) values (?, ?, ?, ?, ?, now())",
           {db.LastId(), me, nineOf(me), nineOf(collector), me});
  });
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Tap("TRADES").Wait(2).Picture("pool");
  phone.Tap("MY TRADES").Wait(2).Sees("ACCEPT").Sees("24:59:").Picture("mine");
}

// The selected offer's cards must be large, but the buttons must still fit.
TEST(TradeDetails, FitIntoAShortWindow) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("delete from proposal"); });
  Stage::Get()->Window()->resize(540, 700);
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Tap("MY TRADES").Wait(2).Picture("list");
  phone.ScrollTo("VIEW ALL OFFERS").Tap("VIEW ALL OFFERS").Wait(2).Picture("offers");
  // The tutorial points at the first offer, but the user can still scroll.
  phone.Swipe("offer", {0, -300}).Wait(2);
  const auto* details = FindBelow<TradeMatchDetailsViewController>(Stage::Get()->Canvas());
  EXPECT_GT(details->offersScrollRef->Offset().y(), 60);
  phone.Tap("offer").Wait(1);
  phone.Picture("chosen").Tap("ACCEPT").Tap("YES").Wait(0.45).Picture("swap").Sees("YOUR NEW CARD");
}
