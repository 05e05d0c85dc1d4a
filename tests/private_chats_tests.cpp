#include "api/me.h"
#include "engine/preferences.h"
#include "shell/busy_indicator.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "tests/chatter.h"
#include "tests/phone.h"

namespace {

QString ThePlayer() { return Me().user_id; }

// Returns the messages of a private chat that the server has stored.
QStringList VisibleMessages(Phone& phone, const Chatter& other) {
  QStringList words;
  phone.Server().WithDatabase([&](Database& db) {
    for (const Json& row : db.Rows("select text from message where sender = ?1 or recipient = ?1 order by id",
                                   {other.id.toInt()}))
      words << ChatController::GetChatModel(Id(row["text"])).message;
  });
  return words;
}

}  // namespace

TEST(PrivateChats, SurviveReconnectsAndRestarts) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const QString me = ThePlayer();
  Chatter newcomer(phone.Server(), "Newcomer Of The Longest Name In The League");
  phone.Wait(1);
  newcomer.SayTo(me, "Hello, I'm new here!");
  newcomer.SayTo(me, "Which pack would you\nbuy first, if you had only 500 coins, and why that one?");
  phone.Wait(5).Tap("CHATS").Wait(1).Picture("news");
  EXPECT_EQ(Conversation{.partner = {.user_id = newcomer.id}}.CountUnread(), 2);
  phone.Sees("Which pack would you buy first, if you had only 500 coins, and why that one? 2");
  phone.Type("Search chats", "  LONGEST name").Wait(1).Sees("Newcomer Of").DoesNotSee("BaselineBen");
  phone.Type("Search chats", "nobody").Sees("No chats found.").Picture("nobody").Back();

  // The user reads and answers the messages. After a restart, they still count as read.
  phone.Tap("Newcomer Of").Sees("I'm new here").Type("Write something", "The Team Pack!").Tap("send").Wait(5);
  EXPECT_TRUE(newcomer.Heard("The Team Pack!"));
  newcomer.SayTo(me, "Thanks!");
  phone.Sees("Thanks!").Back().Wait(1);
  phone.Restart().Sees("HOME").Wait(2);
  newcomer.SayTo(me, "I have got a shiny one!");
  phone.Wait(5).Tap("SOCIAL").Wait(3).Tap("CHATS").Wait(1).Picture("again");
  EXPECT_EQ(Conversation{.partner = {.user_id = newcomer.id}}.CountUnread(), 1);

  // The connection fails while the user is typing.
  phone.Tap("Newcomer Of").Sees("shiny one").Type("Write something", "Show me!");
  phone.Server().BreakConnections(Fault::Refuse);
  phone.Wait(1).Tap("send").Sees("You're offline").Sees("Show me!").Picture("cut");
  phone.Server().EndFaults();
  phone.Wait(40).Tap("send").Wait(5);
  EXPECT_TRUE(newcomer.Heard("Show me!"));
  newcomer.SayTo(me, "It is in my album.");
  phone.Sees("It is in my album.").Picture("talk");
  const QStringList said = VisibleMessages(phone, newcomer);
  EXPECT_EQ(said.size(), 7) << said.join('\n').toStdString();
  for (const QString words : {"Thanks!", "Show me!", "It is in my album."})
    EXPECT_EQ(phone.GetHand().Texts().count(words), 1) << words.toStdString();

  // A partner who doesn't answer gets a notification.
  phone.Back()
      .Wait(1)
      .Tap("Newcomer Of")
      .Type("Write something", "See you!")
      .Tap("send")
      .Wait(2)
      .Back()
      .Wait(2);
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_TRUE(db.Text("select message from note where user = ? order by id desc", {newcomer.id.toInt()})
                    .contains("See you!"));
  });

  phone.Swipe("Newcomer Of", {-300, 0}).Wait(1).Picture("open");
  phone.Tap("DELETE").Wait(1).Tap("CANCEL").Wait(1).Sees("Newcomer Of");
  phone.Server().BreakOnce("DELETE /chat-private", Fault::Refuse);
  phone.Tap("DELETE").Wait(1).Tap("OK").Wait(1).Tap("OK").Wait(1).Sees("Newcomer Of");
  phone.Tap("DELETE").Wait(1).Tap("OK").Wait(1).DoesNotSee("Newcomer Of").Picture("deleted");
  phone.Sees("BaselineBen");
  EXPECT_FALSE(phone.GetHand().CanTap("DELETE"));
  phone.Restart().Sees("HOME").Wait(2).Tap("SOCIAL").Wait(3).Tap("CHATS").Wait(1).DoesNotSee("Newcomer Of");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

// While the list of chats is open, it is always up to date.
TEST(PrivateChats, AreSortedByTheirLatestMessage) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Tap("CHATS").Sees("BaselineBen");
  Chatter joan(phone.Server(), "Joan"), pete(phone.Server(), "Pete");
  phone.Wait(1);
  const auto order = [&] {
    QStringList names;
    for (const QString& text : phone.GetHand().Texts())
      if (QStringList{"Joan", "Pete", "BaselineBen"}.contains(text)) names << text;
    return names.join(' ');
  };
  joan.SayTo(ThePlayer(), "Hello!");
  phone.Sees("Hello!");
  pete.SayTo(ThePlayer(), "Good morning!");
  phone.Sees("Good morning!").Picture("two");
  EXPECT_EQ(order(), "Pete Joan BaselineBen");
  joan.SayTo(ThePlayer(), "Are you there?");
  phone.Sees("Are you there?").DoesNotSee("Hello!");
  EXPECT_EQ(order(), "Joan Pete BaselineBen");
  Chatter tablet(phone.Server(), "DemoPlayer");  // the user's other device
  phone.Wait(1);
  tablet.SayTo(pete.id, "Good night!");
  phone.Sees("Good night!").DoesNotSee("Good morning!");
  EXPECT_EQ(order(), "Pete Joan BaselineBen");

  // If the history of a chat can't be loaded, only new messages appear.
  phone.Quit().Server().Break("GET /chat-private", Fault::Disconnect);
  phone.Start()
      .Tap("SOCIAL")
      .Tap("CHATS")
      .Tap("Joan")
      .Sees("Couldn't load earlier messages")
      .DoesNotSee("Hello!");
  joan.SayTo(ThePlayer(), "Well?");
  phone.Sees("Well?").Back().Tap("Joan").Sees("Couldn't load earlier messages").Server().EndFaults();
  phone.Tap("RELOAD").Sees("Hello!").Sees("Well?").DoesNotSee("RELOAD");
}

// Here, the latest messages are about a trade, which the list of chats doesn't show. So it needs each chat's
// history to find the latest private message.
TEST(PrivateChats, AppearOnceTheirHistoriesHaveLoaded) {
  Phone phone;
  phone.PlayAsDemo();
  const QString me = ThePlayer();
  const QStringList names = {"Ann", "Bob", "Cleo", "Dan", "Eve", "Finn"};
  QStringList histories;
  for (const QString& name : names) {
    Chatter chatter(phone.Server(), name);
    phone.Wait(1);
    chatter.SayTo(me, "Hello!");
    ChatModel offer = chatter.Message("And this card?");
    offer.tradeChat = true;
    offer.tradeId = "17";
    chatter.Say({{"to", me}, {"text", QString::fromUtf8(ToJson(offer))}});
    phone.Wait(5);
    histories << "GET /chat-private/" + me + '/' + chatter.id;
  }
  phone.Quit().Server().Break("GET /chat-private", Fault::Disconnect);
  phone.Start().Tap("SOCIAL").Tap("CHATS").Sees("BaselineBen").Wait(5).DoesNotSee("Ann").Server().EndFaults();
  for (const QString& name : names) phone.Sees(name);

  // If the server refuses some histories, the others still load.
  phone.Quit();
  for (const QString& history : histories.mid(2)) phone.Server().Break(history, Fault::Refuse);
  phone.Start().Tap("SOCIAL").Tap("OK").Tap("CHATS").Sees("Ann").Sees("Bob").DoesNotSee("Finn");
}

// The app and the server recognize duplicates by their text. They must not mistake a repeated message for
// one.
TEST(PrivateChats, ShowRepeatedMessages) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  Chatter joan(phone.Server(), "Joan");
  phone.Wait(5);  // one heartbeat, so that the server knows her connection
  const Conversation talk{.partner = {.user_id = joan.id}};
  for (int i = 0; i < 3; ++i) talk.Send("Ha!");
  phone.Wait(5);
  EXPECT_EQ(joan.heard.size(), 3);
  EXPECT_EQ(talk.All().size(), 3u);
}

// The user leaves the screen before the server has received the message. Later, they write to a user who has
// blocked them.
TEST(PrivateChats, DeliverMessagesAfterTheUserHasLeft) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(1);
  Chatter joan(phone.Server(), "Joan");
  phone.Wait(1);
  joan.SayTo(ThePlayer(), "Hello!");
  phone.Tap("CHATS").Tap("Joan").Sees("Hello!").Type("Write something", "I have to go.");
  phone.Server().BreakConnections(Fault::Hang);
  phone.Tap("send").Tap("HOME").Wait(2).Server().EndFaults();
  phone.Wait(5);
  EXPECT_TRUE(joan.Heard("I have to go."));

  // Joan has blocked the user. Her app sends a notice, and the server refuses all messages until she unblocks
  // them.
  const auto run = [&](const char* sql) {
    phone.Server().WithDatabase([&](Database& db) { db.Run(sql, {joan.id, ThePlayer()}); });
  };
  phone.Tap("SOCIAL").Wait(1);
  run("insert into block values (?, ?, now())");
  joan.Say({{"to", ThePlayer()}, {"text", R"({"userBlocked": true})"}});
  phone.Wait(5).Tap("CHATS").Tap("Joan").Type("Write something", "Sorry!").Tap("send");
  phone.Sees("You can't message this user.").Tap("OK").Wait(1).DoesNotSee("Sorry!");
  run("delete from block where user = ? and other = ?");
  phone.Type("Write something", "Friends again?").Tap("send").Sees("Friends again?").Wait(5);
  EXPECT_TRUE(joan.Heard("Friends again?"));
}

// The guest's chat connection must not stay open for the user who signs in.
TEST(PrivateChats, BelongToTheUserWhoHasSignedIn) {
  Phone phone;
  phone.PlayAsGuest().Tap("TRADING").Wait(2);
  GameManager::GetInstance()->CreateOnboardingAlert();
  phone.Tap("SIGN UP").Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1);
  phone.SignIn("demo@example.com", "demo").Sees("STAY").Tap("OK").Sees("HOME").Wait(2);
  phone.Tap("SOCIAL").Tap("CHATS").Tap("BaselineBen").Type("Write something", "It's me!").Tap("send");
  phone.Sees("It's me!").DoesNotSee("You're offline");
}

TEST(PrivateChats, CountUnreadMessages) {
  Phone phone;
  phone.PlayAsDemo();
  GameManager* game = GameManager::GetInstance();
  Chat::InitChat();
  phone.Wait(2);
  const int now = int(ServerClock::Now());
  const auto say = [&](const QString& who, int ago, bool isTrade = false, bool isNotice = false) {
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
    int read;  // seconds since the user last read the chat; 0 means never
    int count;
  } cases[] = {
      {"never read", {say(he, 30), say(he, 20)}, 0, 2},
      {"read in the same second", {say(he, 30), say(he, 20)}, 20, 0},
      {"a second later", {say(he, 30), say(he, 19)}, 20, 1},
      {"answered on another device", {say(he, 30), say(me, 20), say(he, 10)}, 0, 1},
      {"with a trade message and a notice",
       {say(he, 30), say(he, 20, true), say(me, 15, true), say(he, 10, false, true)},
       0,
       1},
      {"from the future, never read", {say(he, -1'000'000)}, 0, 1},
      {"from the future, read", {say(he, 30), say(he, -1'000'000), say(he, 10)}, 20, 1},
      {"no messages", {}, 0, 0},
  };
  const Conversation talk{.partner = {.user_id = he}};
  std::vector<ChatMessage>& said = Chat::chatController->histories[talk.HistoryKey()].messages;
  for (const auto& c : cases) {
    said = std::vector<ChatMessage>(c.history.begin(), c.history.end());
    Preferences::Set(
        "unreadMessage",
        QString(R"({"unreadMessage":[{"time":%1,"userID":"%2"}]})").arg(c.read ? now - c.read : 0).arg(he));
    EXPECT_EQ(talk.CountUnread(), c.count) << c.what;
  }

  said = {ChatMessage(say(he, 30))};
  Preferences::Set("unreadMessage", "no store at all");
  EXPECT_EQ(talk.CountUnread(), 1);
  talk.MarkRead();
  EXPECT_EQ(talk.CountUnread(), 0);
  // Each message of the same second has a later time than the one before.
  said = {ChatMessage(say(he, 0)), ChatMessage(say(he, -1)), ChatMessage(say(he, -2))};
  EXPECT_EQ(talk.CountUnread(), 2);
  talk.MarkRead();
  EXPECT_EQ(talk.CountUnread(), 0);
  const auto comeBack = [&] {
    game->Logout();
    EXPECT_FALSE(Preferences::Has("unreadMessage"));
    phone.Sees("EXISTING USER").PlayAsDemo();
    Chat::InitChat();
    phone.Wait(2);
    Chat::chatController->histories[talk.HistoryKey()].messages = {ChatMessage(say(he, 30))};
  };
  comeBack();
  EXPECT_EQ(talk.CountUnread(), 0) << "after signing in again";
  const QString his = "unreadMessage" + me, read = Preferences::Text(his);
  Preferences::Delete(his);
  Preferences::Set("unreadMessage", read);
  comeBack();
  EXPECT_EQ(talk.CountUnread(), 0) << "with data from an older version of the app";
}
