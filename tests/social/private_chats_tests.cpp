#include "api/me.h"
#include "engine/input_field.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "shell/busy_indicator.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "tests/chatter.h"
#include "tests/phone.h"

namespace {

QString MyId() { return Me().user_id; }

// Returns the private messages to and from `other` that are stored on the server.
QStringList StoredMessages(Phone& phone, const Chatter& other) {
  QStringList texts;
  phone.Server().WithDatabase([&](Database& db) {
    for (const Json& row : db.Rows("select text from message where sender = ?1 or recipient = ?1 order by id",
                                   {other.id.toInt()}))
      texts << ChatController::GetChatModel(row["text"]).message;
  });
  return texts;
}

}  // namespace

TEST(PrivateChats, SurviveReconnectsAndRestarts) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const QString me = MyId();
  Chatter newUser(phone.Server(), "Newcomer Of The Longest Name In The League");
  phone.Wait(1);
  newUser.SayTo(me, "Hello, I'm new here!");
  newUser.SayTo(me, "Which pack would you\nbuy first, if you had only 500 coins, and why that one?");
  phone.Wait(5).Tap("CHATS").Wait(1).Picture("news");
  EXPECT_EQ(Conversation{.partner = {.user_id = newUser.id}}.CountUnread(), 2);
  phone.Sees("Which pack would you buy first, if you had only 500 coins, and why that one? 2");
  phone.Type("Search chats", "  LONGEST name").Wait(1).Sees("Newcomer Of").DoesNotSee("BaselineBen");
  phone.Type("Search chats", "nobody").Sees("No chats found.").Picture("nobody").Back();

  // Messages that the user has read still count as read after a restart.
  phone.Tap("Newcomer Of").Sees("I'm new here").Type("Write something", "The Team Pack!").Tap("send").Wait(5);
  EXPECT_TRUE(newUser.Heard("The Team Pack!"));
  newUser.SayTo(me, "Thanks!");
  phone.Sees("Thanks!").Back().Wait(1);
  phone.Restart().Sees("HOME").Wait(2);
  newUser.SayTo(me, "I have got a shiny one!");
  phone.Wait(5).Tap("SOCIAL").Wait(3).Tap("CHATS").Wait(1).Picture("again");
  EXPECT_EQ(Conversation{.partner = {.user_id = newUser.id}}.CountUnread(), 1);

  // The connection fails while the user is typing.
  phone.Tap("Newcomer Of").Sees("shiny one").Type("Write something", "Show me!");
  phone.Server().BreakConnections(Fault::Refuse);
  phone.Wait(1).Tap("send").Sees("You're offline").Sees("Show me!").Picture("cut");
  phone.Server().EndFaults();
  phone.Wait(40).Tap("send").Wait(5);
  EXPECT_TRUE(newUser.Heard("Show me!"));
  newUser.SayTo(me, "It is in my album.");
  phone.Sees("It is in my album.").Picture("messages");
  const QStringList messages = StoredMessages(phone, newUser);
  EXPECT_EQ(messages.size(), 7) << messages.join('\n').toStdString();
  for (const QString text : {"Thanks!", "Show me!", "It is in my album."})
    EXPECT_EQ(phone.GetHand().Texts().count(text), 1) << text.toStdString();

  // If the user leaves the chat before getting a reply, the other user is notified of the message.
  phone.Back()
      .Wait(1)
      .Tap("Newcomer Of")
      .Type("Write something", "See you!")
      .Tap("send")
      .Wait(2)
      .Back()
      .Wait(2);
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_TRUE(db.Text("select message from note where user = ? order by id desc", {newUser.id.toInt()})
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

// The list of chats must stay up to date while it is open.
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
  joan.SayTo(MyId(), "Hello!");
  phone.Sees("Hello!");
  pete.SayTo(MyId(), "Good morning!");
  phone.Sees("Good morning!").Picture("two");
  EXPECT_EQ(order(), "Pete Joan BaselineBen");
  joan.SayTo(MyId(), "Are you there?");
  phone.Sees("Are you there?").DoesNotSee("Hello!");
  EXPECT_EQ(order(), "Joan Pete BaselineBen");
  Chatter tablet(phone.Server(), "DemoPlayer");  // the user's other device
  phone.Wait(1);
  tablet.SayTo(pete.id, "Good night!");
  phone.Sees("Good night!").DoesNotSee("Good morning!");
  EXPECT_EQ(order(), "Pete Joan BaselineBen");

  // If a chat's history can't be loaded, only new messages appear.
  phone.Quit().Server().Break("GET /chat-private", Fault::Disconnect);
  phone.Start()
      .Tap("SOCIAL")
      .Tap("CHATS")
      .Tap("Joan")
      .Sees("Couldn't load earlier messages")
      .DoesNotSee("Hello!");
  joan.SayTo(MyId(), "Well?");
  phone.Sees("Well?").Back().Tap("Joan").Sees("Couldn't load earlier messages").Server().EndFaults();
  phone.Tap("RELOAD").Sees("Hello!").Sees("Well?").DoesNotSee("RELOAD");
}

// In this test, each chat's latest message is about a trade. The chat list doesn't show trade messages, so it
// needs the chat's history to find the latest private one.
TEST(PrivateChats, AppearOnceTheirHistoriesHaveLoaded) {
  Phone phone;
  phone.PlayAsDemo();
  const QString me = MyId();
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

  // If the server refuses to return some chats' histories, the other chats still load.
  phone.Quit();
  for (const QString& history : histories.mid(2)) phone.Server().Break(history, Fault::Refuse);
  phone.Start().Tap("SOCIAL").Tap("OK").Tap("CHATS").Sees("Ann").Sees("Bob").DoesNotSee("Finn");
}

// Messages with identical JSON count as duplicates. If the user sends the same text several times, each
// message must still be delivered.
TEST(PrivateChats, DoNotDropRepeatedMessages) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  Chatter joan(phone.Server(), "Joan");
  phone.Wait(5);  // gives Joan time to connect
  const Conversation conversation{.partner = {.user_id = joan.id}};
  for (int i = 0; i < 3; ++i) conversation.Send("Ha!");
  phone.Wait(5);
  EXPECT_EQ(joan.heard.size(), 3);
  EXPECT_EQ(conversation.All().size(), 3u);
}

// The user leaves the chat before the server has received their message. Later, they write to someone who has
// blocked them.
TEST(PrivateChats, DeliverMessagesAfterTheUserLeavesTheScreen) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(1);
  Chatter joan(phone.Server(), "Joan");
  phone.Wait(1);
  joan.SayTo(MyId(), "Hello!");
  phone.Tap("CHATS").Tap("Joan").Sees("Hello!").Type("Write something", "I have to go.");
  phone.Server().BreakConnections(Fault::Hang);
  phone.Tap("send").Tap("HOME").Wait(2).Server().EndFaults();
  phone.Wait(5);
  EXPECT_TRUE(joan.Heard("I have to go."));

  // Joan blocks the user. Her app sends a notice, and the server refuses the user's messages until she lifts
  // the block.
  const auto run = [&](const char* sql) {
    phone.Server().WithDatabase([&](Database& db) { db.Run(sql, {joan.id, MyId()}); });
  };
  phone.Tap("SOCIAL").Wait(1);
  run("insert into block values (?, ?, now())");
  joan.Say({{"to", MyId()}, {"text", R"({"userBlocked": true})"}});
  phone.Wait(5).Tap("CHATS").Tap("Joan").Type("Write something", "Sorry!").Tap("send");
  phone.Sees("You can't message this user.").Tap("OK").Wait(1);
  const auto input = [] { return FindBelow<InputField>(Stage::Get()->Canvas())->Text(); };
  EXPECT_EQ(input(), "Sorry!");

  // The text doesn't replace what the user has typed since, and doesn't appear in another chat.
  phone.Server().BreakConnections(Fault::Hang);
  phone.Tap("send").Wait(1).Type("Write something", "Hm.").Server().EndFaults();
  phone.Sees("You can't message this user.").Tap("OK").Wait(1);
  EXPECT_EQ(input(), "Hm.");
  phone.Server().BreakConnections(Fault::Hang);
  phone.Tap("send").Back().Wait(1).Tap("BaselineBen").Wait(1).Server().EndFaults();
  phone.Sees("You can't message this user.").Tap("OK").Wait(1);
  EXPECT_EQ(input(), "");
  phone.Back().Wait(1).Tap("Joan");
  run("delete from block where user = ? and other = ?");
  phone.Type("Write something", "Friends again?").Tap("send").Sees("Friends again?").Wait(5);
  EXPECT_TRUE(joan.Heard("Friends again?"));
}

// The guest's chat connection must be replaced when a user signs in.
TEST(PrivateChats, ReconnectAfterAGuestSignsIn) {
  Phone phone;
  phone.PlayAsGuest().Tap("TRADING").Wait(2);
  GameManager::GetInstance()->CreateOnboardingAlert();
  phone.Tap("SIGN UP").Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1);
  phone.SignIn("demo@example.com", "demo").Sees("SWITCH ACCOUNTS?").Tap("OK").Sees("HOME").Wait(2);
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
  const auto makeMessage = [&](const QString& author, int ago, bool isTrade = false, bool isNotice = false) {
    ChatModel message;
    message.message = "Hello";
    message.otheruserId = author;
    message.Time = now - ago;
    message.tradeChat = isTrade;
    message.userBlocked = isNotice;
    return QString::fromUtf8(ToJson(message));
  };
  const QString me = MyId(), partner = "12345";
  const struct {
    const char* what;
    QStringList history;
    int read;  // seconds since the user last read the chat; 0 means never
    int count;
  } cases[] = {
      {"never read", {makeMessage(partner, 30), makeMessage(partner, 20)}, 0, 2},
      {"read in the same second", {makeMessage(partner, 30), makeMessage(partner, 20)}, 20, 0},
      {"a second later", {makeMessage(partner, 30), makeMessage(partner, 19)}, 20, 1},
      {"answered on another device",
       {makeMessage(partner, 30), makeMessage(me, 20), makeMessage(partner, 10)},
       0,
       1},
      {"with a trade message and a notice",
       {makeMessage(partner, 30), makeMessage(partner, 20, true), makeMessage(me, 15, true),
        makeMessage(partner, 10, false, true)},
       0,
       1},
      {"from the future, never read", {makeMessage(partner, -1'000'000)}, 0, 1},
      {"from the future, read",
       {makeMessage(partner, 30), makeMessage(partner, -1'000'000), makeMessage(partner, 10)},
       20,
       1},
      {"no messages", {}, 0, 0},
  };
  const Conversation conversation{.partner = {.user_id = partner}};
  std::vector<ChatMessage>& messages = Chat::chatController->histories[conversation.HistoryKey()].messages;
  for (const auto& c : cases) {
    messages = std::vector<ChatMessage>(c.history.begin(), c.history.end());
    Preferences::Set("unreadMessage", QString(R"({"unreadMessage":[{"time":%1,"userID":"%2"}]})")
                                          .arg(c.read ? now - c.read : 0)
                                          .arg(partner));
    EXPECT_EQ(conversation.CountUnread(), c.count) << c.what;
  }

  messages = {ChatMessage(makeMessage(partner, 30))};
  Preferences::Set("unreadMessage", "no store at all");
  EXPECT_EQ(conversation.CountUnread(), 1);
  conversation.MarkRead();
  EXPECT_EQ(conversation.CountUnread(), 0);
  // Messages sent within the same second get increasing timestamps, so some are slightly in the future.
  messages = {ChatMessage(makeMessage(partner, 0)), ChatMessage(makeMessage(partner, -1)),
              ChatMessage(makeMessage(partner, -2))};
  EXPECT_EQ(conversation.CountUnread(), 2);
  conversation.MarkRead();
  EXPECT_EQ(conversation.CountUnread(), 0);
  const auto signInAgain = [&] {
    game->Logout();
    EXPECT_FALSE(Preferences::Has("unreadMessage"));
    phone.Sees("EXISTING USER").PlayAsDemo();
    Chat::InitChat();
    phone.Wait(2);
    Chat::chatController->histories[conversation.HistoryKey()].messages = {
        ChatMessage(makeMessage(partner, 30))};
  };
  signInAgain();
  EXPECT_EQ(conversation.CountUnread(), 0) << "after signing in again";
  const QString userKey = "unreadMessage" + me, read = Preferences::Text(userKey);
  Preferences::Delete(userKey);
  Preferences::Set("unreadMessage", read);
  signInAgain();
  EXPECT_EQ(conversation.CountUnread(), 0) << "with data from an older version of the app";
}
