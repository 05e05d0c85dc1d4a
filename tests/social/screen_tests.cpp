#include "api/me.h"
#include "engine/stage.h"
#include "shell/busy_indicator.h"
#include "shell/chat/chat.h"
#include "social/social_view.h"
#include "tests/chatter.h"
#include "tests/phone.h"

// Opens every tab, the chat guidelines, all forums and a profile.
TEST(SocialScreen, OpensEveryForum) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture("players");
  phone.Tap("FRIENDS").Wait(1).Picture("friends");
  phone.Tap("HOUSE RULES").Wait(1).Picture("guidelines").Tap("GOT IT").Wait(1);
  phone.DoesNotSee("HOUSE RULES").Tap("FORUMS").Wait(1).Picture("forums");
  Chatter queen(phone.Server(), "HoopQueen");
  phone.Wait(1);
  const std::pair<const char*, const char*> forums[] = {{"GENERAL", "tolmGroup"},
                                                        {"TRADE", "tolmTradeGroup"},
                                                        {"COLLECTION", "tolmCollectionGroup"},
                                                        {"CONTESTS", "tolmContestGroup"},
                                                        {"CARD HUNTER", "tolmCardHunterGroup"},
                                                        {"PACK BATTLE", "tolmPackBattleGroup"}};
  for (const auto& [name, channel] : forums) queen.SayIn(channel, QString("This is about %1.").arg(name));
  phone.Sees("HoopQueen, 10:00:").DoesNotSee("09:00:00");  // all earlier messages were sent at 09:00:00
  for (const auto& [name, channel] : forums)
    phone.Tap(name).Sees(QString("This is about %1.").arg(name)).Wait(1).Back().Wait(1);

  // Tapping a message opens its author's profile, unless the user has blocked the author.
  phone.Tap("TRADE").Wait(1).Tap("WHO WANTS TO TRADE").Wait(1).DoesNotSee("WISHLIST");
  phone.Tap("Looking for Playmakers").Sees("WISHLIST").Wait(1);
  EXPECT_TRUE(phone.GetHand().Texts().join('|').contains("BaselineBen|Iron Valley Anvils"));
  phone.Back().Wait(1).Back().Wait(1);
  phone.Tap("PLAYERS").Wait(1).Sees("Search players");
  phone.Tap("HOME").Tap("SOCIAL").Sees("Search players").DoesNotSee("HOUSE RULES");
}

// A user who is banned from the chat sees a single alert, and the list of users stays open.
TEST(SocialScreen, KeepsBannedUsersOutOfTheChat) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().WithDatabase(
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

// A chat opens even if another one can't be loaded or the live connection fails.
TEST(SocialScreen, OpensAChatEvenIfAnotherFailsToLoad) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().BreakConnections(Fault::Refuse);
  phone.Server().Break("GET /chat-flagged/tolmTradeGroup", Fault::Hang);
  phone.Tap("SOCIAL").Tap("FORUMS").Tap("GENERAL").Sees("Comets all the way").Back();
  phone.Tap("CHATS").Sees("BaselineBen").Picture("chats");
  phone.Server().EndFaults();

  phone.Quit().Server().Break("GET /chat-friends", Fault::Disconnect);
  phone.Start().Tap("SOCIAL").Tap("CHATS").Sees("RELOAD").Picture("missing").Server().EndFaults();
  phone.Tap("RELOAD").Sees("BaselineBen");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

// The badge shows the number of chats with unread messages, not the number of messages. A notice that the
// user was blocked doesn't count as a message.
TEST(SocialScreen, ShowsTheNumberOfUnreadChats) {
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
  phone.Sees(QString("CHATS %1").arg(before + 2));
  phone.Tap("CHATS").Tap("Pete").Sees("Hi").Wait(1).Back().Wait(1);
  EXPECT_EQ(unread(), before + 1);
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("insert into block values (?1, ?2, now()), (?2, ?3, now())", {pete.id, me, joan.id});
  });
  Chat::DeleteChatHistory(joan.id);
  phone.Wait(1);
  EXPECT_EQ(unread(), before);
  pete.Say({{"to", me}, {"text", R"({"userBlocked": true})"}});
  phone.Wait(5);
  EXPECT_TRUE(view->IsBlockedUser(pete.id));
  // When the user blocks someone, the server also returns the block notice to the user's own app, which must
  // not treat the user as blocked.
  EXPECT_FALSE(view->IsBlockedUser(me));
}

TEST(SocialScreen, FitsPortraitAndLandscapeWindows) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(1);
  for (const QSize size : {QSize(1400, 788), QSize(360, 640)}) {
    Stage::Get()->Window()->resize(size);
    phone.Wait(1).Picture(QStringLiteral("%1-players").arg(size.width())).Tap("chat guidelines");
    phone.Sees("SPEAK UP")
        .Wait(1)
        .Picture(QStringLiteral("%1-rules").arg(size.width()))
        .Tap("GOT IT")
        .Wait(1);
    phone.Tap("FORUMS").Wait(1).Picture(QStringLiteral("%1-forums").arg(size.width()));
    phone.ScrollTo("PACK BATTLE").Tap("PACK BATTLE").Sees("Save your best card").Wait(1).Back().Wait(1);
    phone.Tap("PLAYERS").Wait(1);
  }
}
