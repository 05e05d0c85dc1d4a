#include "api/me.h"
#include "engine/stage.h"
#include "shell/busy_indicator.h"
#include "tests/chatter.h"
#include "tests/phone.h"
#include "trading/trade_match_trade_cell.h"

namespace {

// A one-for-one trade that Bob has offered Ann. Bob is connected to the chat.
struct Deal {
  Phone& phone;
  Chatter bob;
  QString ann, trade;

  explicit Deal(Phone& device, int seconds = 86400)
      : phone(device), bob(phone.PlayAs("Ann").Server(), "Bob") {
    ann = Me().user_id;
    Run("insert into copy (card_meta_id, user, created) values ('4', ?1, now()), ('7', ?2, now())");
    Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
             select 'direct', ?2, 'My captain for yours?', json_array((select max(id) from copy where user = ?2)),
             json_array((select max(id) from copy where user = ?1)), now(), now(), now() + ?3)",
        {seconds});
    Run(R"(insert into offer (trade, user, gives, takes, turn, updated)
             select id, ?1, wants, gives, ?1, now() from trade where user = ?2)");
    phone.Server().WithDatabase([&](Database& db) { trade = db.Text("select max(id) from trade", {}); });
  }

  // In `sql`, ?1 is Ann's ID and ?2 is Bob's.
  void Run(const char* sql, const QVariantList& more = {}) const {
    phone.Server().WithDatabase([&](Database& db) { db.Run(sql, QVariantList{ann, bob.id} + more); });
  }
  void BobSays(const QString& text) {
    ChatModel message = bob.Message(text);
    message.tradeChat = true;
    message.tradeId = trade;
    bob.Say({{"to", ann}, {"text", QString::fromUtf8(ToJson(message))}});
  }
  Phone& OpenMyTrades() const { return phone.Tap("TRADING").Wait(1).Tap("MY TRADES").Wait(2); }
  static bool HasUnreadMark() {
    return FindBelow<TradeMatchTradeCell>(Stage::Get()->Canvas())->property("hasMessage").toBool();
  }
};

}  // namespace

TEST(TradeChat, LetsTwoUsersDiscussADirectTrade) {
  Phone phone;
  Deal deal(phone);
  deal.OpenMyTrades().Picture("list");
  EXPECT_TRUE(deal.HasUnreadMark());  // Bob's offer has a comment, which counts as an unread message
  phone.Tap("chat").Sees("DIRECT TRADE FROM").Sees("BOB").Sees("My captain for yours?").Picture("begun");
  phone.Type("Write something", QString("He's my favorite player. ").repeated(4));
  phone.Tap("TRADES").Sees("HASN'T BEEN SENT").Tap("NO").Wait(1);
  phone.Type("Write something", "Is he any good?").Tap("send").Sees("Is he any good?").Wait(1);
  phone.Until([&] { return deal.bob.Heard("Is he any good?"); }, "delivered the message");
  deal.BobSays("He scored 31 last night!");
  phone.Sees("He scored 31 last night!").Wait(1).Picture("messages").Back().Wait(1);
  EXPECT_FALSE(deal.HasUnreadMark());

  phone.Quit();
  phone.Server().Advance(10'000);
  deal.BobSays("So?");
  deal.bob.SayTo(deal.ann, "Nice showcase, by the way.");
  phone.Start();
  deal.OpenMyTrades();
  EXPECT_TRUE(deal.HasUnreadMark());
  phone.Tap("chat").Sees("So?").Sees("Is he any good?").DoesNotSee("Nice showcase, by the way.");
  phone.Back().Wait(1).Picture("read");
  EXPECT_FALSE(deal.HasUnreadMark());
  phone.Tap("ACCEPT").Tap("YES").Sees("YOUR NEW CARD").Tap("DONE").Wait(1);

  phone.Tap("HOME").Tap("SOCIAL").Wait(1).Tap("CHATS").Sees("Nice showcase, by the way. 1").Picture("chats");
  phone.Tap("BOB").Wait(1).Sees("Nice showcase, by the way.").DoesNotSee("So?").DoesNotSee("Is he any good?");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

TEST(TradeChat, BlockingAUserStopsMessagesInBothDirections) {
  Phone phone;
  Deal deal(phone);
  deal.OpenMyTrades().Tap("chat").Sees("My captain for yours?");
  deal.Run("insert into block values (?2, ?1, now())");
  phone.Type("Write something", "Hello?").Tap("send").Sees("You can't message this user.").Tap("OK").Wait(1);
  phone.Sees("Hello?").Picture("blocked");  // back in the input field
  EXPECT_FALSE(deal.bob.Heard("Hello?"));
  deal.BobSays("Never mind.");
  phone.Wait(3).DoesNotSee("Never mind.");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());

  // An administrator bans Ann from the chat.
  deal.Run("update user set is_chat_blocked = 1 where id = ?1");
  phone.Restart();
  deal.OpenMyTrades().Tap("chat").Sees("Chat privileges have been deactivated").Tap("OK").Sees("ACCEPT");
}

TEST(TradeChat, ShowsNewMessagesEvenIfTheHistoryFailsToLoad) {
  Phone phone;
  Deal deal(phone);
  phone.Wait(2);
  for (const char* words : {"Good morning!", "Are you there?"}) deal.BobSays(words);
  phone.Wait(5).Server().Break("GET /chat-private/", Fault::Disconnect);
  deal.OpenMyTrades().Tap("chat").Sees("My captain for yours?").Wait(2).Picture("cut-off");
  phone.DoesNotSee("Good morning!");
  deal.BobSays("Hello?");
  phone.Sees("Hello?");
  phone.Server().EndFaults();
  phone.Tap("RELOAD").Sees("Good morning!").Sees("Are you there?").Sees("Hello?");
}

TEST(TradeChat, ClosesWhenTheTradeExpires) {
  Phone phone;
  Deal deal(phone, 16 * 60 + 20);
  deal.OpenMyTrades().Tap("chat").Sees("My captain for yours?");
  phone.Type("Write something", "Wait for m").Wait(20).Sees("You have no active trades.").Picture("over");
  phone.Tap("SOCIAL").Wait(1).Sees("FORUMS");
}
