#include "api/me.h"
#include "engine/preferences.h"
#include "shell/game_manager.h"
#include "shell/waiting.h"
#include "social/unread_messages.h"
#include "tests/chatter.h"
#include "tests/phone.h"

namespace {

QString ThePlayer() { return Me().user_id; }

// What the server has kept of a conversation.
QStringList Conversation(Phone& phone, const Chatter& other) {
  QStringList words;
  phone.Server().Visit([&](Database& db) {
    for (const Json& row : db.Rows("select text from message where sender = ?1 or recipient = ?1 order by id",
                                   {other.id.toInt()}))
      words << ChatController::GetChatModel(Id(row["text"])).message;
  });
  return words;
}

}  // namespace

TEST(Talks, OfTwoPeopleOutliveLinesAndRestarts) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const QString me = ThePlayer();
  Chatter newcomer(phone.Server(), "Newcomer Of The Longest Name In The League");
  phone.Wait(1);
  newcomer.SayTo(me, "Hello, I'm new here!");
  newcomer.SayTo(me, "Which pack would you\nbuy first, if you had only 500 coins, and why that one?");
  phone.Wait(5).Tap("CHATS").Wait(1).Picture("news");
  EXPECT_EQ(UnreadMessages::GetChathistoryCount(newcomer.id), 2);
  phone.Type("Search chats", "  LONGEST name").Wait(1).Sees("Newcomer Of").DoesNotSee("BaselineBen");
  phone.Type("Search chats", "nobody")
      .Sees("You have talked to nobody of that name.")
      .Picture("nobody")
      .Back();

  // They talk, and it has been read after a restart, too.
  phone.Tap("Newcomer Of").Sees("I'm new here").Type("Write something", "The Team Pack!").Tap("send").Wait(5);
  EXPECT_TRUE(newcomer.Heard("The Team Pack!"));
  newcomer.SayTo(me, "Thanks!");
  phone.Sees("Thanks!").Back().Wait(1);
  phone.Restart().Sees("HOME").Wait(2);
  newcomer.SayTo(me, "I have got a shiny one!");
  phone.Wait(5).Tap("SOCIAL").Wait(3).Tap("CHATS").Wait(1).Picture("again");
  EXPECT_EQ(UnreadMessages::GetChathistoryCount(newcomer.id), 1);

  // The line breaks while he writes.
  phone.Tap("Newcomer Of").Sees("shiny one").Type("Write something", "Show me!");
  phone.Server().BreakLines(Fault::Refuse);
  phone.Wait(1).Tap("send").Sees("You are not connected").Sees("Show me!").Picture("cut");
  phone.Server().Mend();
  phone.Wait(40).Tap("send").Wait(5);
  EXPECT_TRUE(newcomer.Heard("Show me!"));
  newcomer.SayTo(me, "It is in my album.");
  phone.Sees("It is in my album.").Picture("talk");
  const QStringList said = Conversation(phone, newcomer);
  EXPECT_EQ(said.size(), 7) << said.join('\n').toStdString();
  for (const QString words : {"Thanks!", "Show me!", "It is in my album."})
    EXPECT_EQ(phone.GetHand().Texts().count(words), 1) << words.toStdString();

  // Who doesn't answer finds a notification.
  phone.Back()
      .Wait(1)
      .Tap("Newcomer Of")
      .Type("Write something", "See you!")
      .Tap("send")
      .Wait(2)
      .Back()
      .Wait(2);
  phone.Server().Visit([&](Database& db) {
    EXPECT_TRUE(db.Text("select message from note where user = ? order by id desc", {newcomer.id.toInt()})
                    .contains("See you!"));
  });

  phone.Swipe("Newcomer Of", {-300, 0}).Wait(1).Picture("open");
  phone.Tap("DELETE").Wait(1).Tap("CANCEL").Wait(1).Sees("Newcomer Of");
  phone.Tap("DELETE").Wait(1).Tap("OK").Wait(1).DoesNotSee("Newcomer Of").Picture("deleted");
  phone.Restart().Sees("HOME").Wait(2).Tap("SOCIAL").Wait(3).Tap("CHATS").Wait(1).DoesNotSee("Newcomer Of");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

TEST(Talks, CountWhatIsNew) {
  Phone phone;
  phone.PlayAsDemo();
  GameManager* game = GameManager::GetInstance();
  game->InitChat();
  phone.Wait(2);
  const int now = int(ServerClock::Now());
  const auto said = [&](const QString& who, int ago, bool isTrade = false, bool isNotice = false) {
    ChatModel message;
    message.message = "Hello";
    message.otheruserId = who;
    message.Time = now - ago;
    message.tradeChat = isTrade;
    message.userBlocked = isNotice;
    return QString::fromUtf8(ToJson(message));
  };
  const QString me = ThePlayer(), he = "12345";
  const struct {
    const char* what;
    QStringList history;
    int read;  // so many seconds ago; 0: never
    int count;
  } cases[] = {
      {"a stranger's", {said(he, 30), said(he, 20)}, 0, 2},
      {"read in the same second", {said(he, 30), said(he, 20)}, 20, 0},
      {"a second later", {said(he, 30), said(he, 19)}, 20, 1},
      {"answered on another device", {said(he, 30), said(me, 20), said(he, 10)}, 0, 1},
      {"beside a trade, and a notice",
       {said(he, 30), said(he, 20, true), said(me, 15, true), said(he, 10, false, true)},
       0,
       1},
      {"of the future, never seen", {said(he, -1'000'000)}, 0, 1},
      {"of the future, seen", {said(he, 30), said(he, -1'000'000), said(he, 10)}, 20, 1},
      {"nothing", {}, 0, 0},
  };
  for (const auto& c : cases) {
    game->chatController->privateChatHistory[he] = c.history;
    Preferences::Set(
        "unreadMessage",
        QString(R"({"unreadMessage":[{"time":%1,"userID":"%2"}]})").arg(c.read ? now - c.read : 0).arg(he));
    EXPECT_EQ(UnreadMessages::GetChathistoryCount(he), c.count) << c.what;
  }

  game->chatController->privateChatHistory = {{he, {said(he, 30)}}, {"12346", {said("12346", 30)}}};
  Preferences::Set("unreadMessage", "no store at all");
  EXPECT_EQ(UnreadMessages::Count(), 2);
  UnreadMessages::AddreadMessageofUser(he, false);
  EXPECT_EQ(UnreadMessages::Count(), 2);
  UnreadMessages::AddreadMessageofUser(he, true);
  EXPECT_EQ(UnreadMessages::Count(), 1);
  game->Logout();
  EXPECT_EQ(UnreadMessages::TimeOf(he), 0);
}
