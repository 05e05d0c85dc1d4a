#include "api/me.h"
#include "engine/stage.h"
#include "shell/chat/chat.h"
#include "shell/waiting.h"
#include "social/social_view.h"
#include "tests/chatter.h"
#include "tests/phone.h"

// What lies behind each tab, and the way back to it.
TEST(SocialScreen, ShowsWhereToGo) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture("players");
  phone.Tap("FRIENDS").Wait(1).Picture("friends");
  phone.Tap("HOW WE TALK HERE").Wait(1).Picture("guidelines").Tap("GOT IT").Wait(1);
  phone.DoesNotSee("HOW WE TALK HERE").Tap("FORUMS").Wait(1).Picture("forums");
  Chatter queen(phone.Server(), "HoopQueen");
  phone.Wait(1);
  queen.SayIn("tolmTradeGroup", "Anybody for a Comet?");
  phone.Sees("HoopQueen")
      .Tap("TRADE")
      .Wait(1)
      .Sees("Anybody for a Comet?")
      .Back()
      .Wait(1)
      .Sees("CARD HUNTER");
  phone.Tap("PLAYERS").Wait(1).Sees("Search players");
}

// The league takes the chat away: he is told so once, and stays with the players.
TEST(SocialScreen, KeepsTheChatFromWhoLostIt) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().Visit(
      [](Database& db) { db.Run("update user set is_chat_blocked = 1 where id = ?", {Me().user_id}); });
  phone.Tap("SOCIAL").Wait(2).Tap("FOLLOWING").Wait(1);
  for (const char* chat : {"CHATS", "FORUMS"}) {
    phone.Tap(chat).Wait(1).Sees("deactivated by the administrator").Picture(chat).Tap("OK").Wait(1);
    phone.DoesNotSee("deactivated by the administrator").Sees("Search players");
  }
  phone.Tap("ALL")
      .Wait(1)
      .Tap("ZoneBuster")
      .Wait(2)
      .Tap("CHAT")
      .Wait(1)
      .Sees("deactivated by the administrator");
}

// Each chat loads its own: a server that is silent about one keeps nobody from the others, nor does a line
// that can't be had.
TEST(SocialScreen, OpensWhatItCanReach) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().BreakLines(Fault::Refuse);
  phone.Server().Break("GET /chat-flagged/tolmTradeGroup", Fault::Hang);
  phone.Tap("SOCIAL").Tap("FORUMS").Tap("GENERAL").Sees("Comets all the way").Back();
  phone.Tap("CHATS").Sees("BaselineBen").Picture("chats");
  phone.Server().Mend();

  phone.Quit().Server().Break("GET /chat-friends", Fault::Cut);
  phone.Start().Tap("SOCIAL").Tap("CHATS").Sees("RELOAD").Picture("missing").Server().Mend();
  phone.Tap("RELOAD").Sees("BaselineBen");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

// The badge counts who has said something new, not what; a notice that somebody wants peace is no message.
TEST(SocialScreen, KnowsWhoHasWrittenAndWhoWantsPeace) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const QString me = Me().user_id;
  const SocialView* view = SocialView::Get();
  const auto unread = [&] { return view->property("unreadMessageCount").toInt(); };
  const int before = unread();
  Chatter joan(phone.Server(), "Joan"), pete(phone.Server(), "Pete");
  phone.Wait(1);
  joan.SayTo(me, "Hello!");
  joan.SayTo(me, "Are you there?");
  pete.SayTo(me, "Hi");
  phone.Wait(5);
  EXPECT_EQ(unread(), before + 2);
  Chat::DeleteChatHistory(joan.id);
  phone.Wait(1);
  EXPECT_EQ(unread(), before + 1);
  phone.Server().Visit([&](Database& db) {
    db.Run("insert into block values (?, ?, now())", {pete.id, me});
  });
  pete.Say({{"to", me}, {"text", R"({"userBlocked": true})"}});
  phone.Wait(5);
  EXPECT_TRUE(view->IsBlockedUser(pete.id));
  EXPECT_FALSE(view->IsBlockedUser(me));  // his own notice to Joan came back to him
}

TEST(SocialScreen, FitsWindowsOfAnyShape) {
  for (const QSize size : {QSize(1400, 788), QSize(360, 640)}) {
    Phone phone;
    Stage::Get()->Window()->resize(size);
    phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture(QStringLiteral("%1-players").arg(size.width()));
    phone.Tap("HOW WE TALK HERE").Wait(1).Picture(QStringLiteral("%1-rules").arg(size.width()));
    phone.Tap("GOT IT").Wait(1).Tap("FORUMS").Wait(1);
    phone.Picture(QStringLiteral("%1-forums").arg(size.width())).ScrollTo("PACK BATTLE").Tap("PACK BATTLE");
  }
}
