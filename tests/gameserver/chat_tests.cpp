#include "api/server_clock.h"
#include "gameserver/collector_trades.h"
#include "gameserver/small_talk.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "tests/card_owner.h"
#include "tests/chatter.h"
#include "tests/phone.h"

namespace {

// Two users who chat through the server without using the app.
struct TwoChatters {
  TwoChatters() {
    hand.countStuckRequests = [this] { return server.CountHanging(); };
    ServerClock::Set(server.Now());
    hand.Wait(1);
  }
  qint64 Count(const char* sql, const QVariantList& values = {}) {
    return server.WithDatabase([&](Database& db) { return db.Number(sql, values); });
  }
  void Change(const char* sql, const QVariantList& values = {}) {
    server.WithDatabase([&](Database& db) { db.Run(sql, values); });
  }

  Hand hand;
  TestServer server{InMemory()};
  Chatter ann{server, "Ann"}, bob{server, "Bob"};
};

}  // namespace

TEST(ChatServer, RejectsInvalidMessages) {
  TwoChatters chat;
  auto& [hand, server, ann, bob] = chat;
  const auto text = [&](const std::function<void(ChatModel&)>& change) {
    ChatModel message = ann.Message("Hi");
    change(message);
    return QString::fromUtf8(ToJson(message));
  };
  const auto asBob = [&](ChatModel& message) { message.otheruserId = bob.id; };
  const auto isLong = [&](ChatModel& message) { message.message = QString(kLongestChatText, 'x'); };
  const auto blocks = [&](ChatModel& message) { message.userBlocked = true; };
  const struct {
    QString to, text;
    const char* refused;
  } cases[] = {
      {bob.id, "Hi", "This message can't be sent."},
      {bob.id, "[1]", "This message can't be sent."},
      {bob.id, text(isLong), "This message can't be sent."},
      {bob.id, text(asBob), "This isn't your message."},
      {"999999", text({[](ChatModel&) {}}), "User not found."},
      {bob.id, text(blocks), "You haven't blocked this user."},
  };
  for (const auto& c : cases) {
    ann.refused.clear();
    ann.Say({{"to", c.to}, {"text", c.text}});
    hand.Wait(5);
    EXPECT_EQ(ann.refused, c.refused) << c.text.left(100).toStdString();
  }
  EXPECT_TRUE(bob.heard.isEmpty());

  // A valid message is delivered without its unknown fields, and only once even if it is sent twice.
  const QString odd =
      "{ \"otheruserId\":\"" + ann.id + "\", \"message\":\"<b>\\n\\u00e9 {x}\",  \"more\":[1.0] }";
  for (int i = 0; i < 2; ++i) ann.Say({{"to", bob.id}, {"text", odd}});
  hand.Wait(5);
  ASSERT_EQ(bob.heard.size(), 1);
  EXPECT_EQ(ChatController::GetChatModel(bob.heard[0]).message, "<b>\né {x}");
  EXPECT_FALSE(bob.heard[0].contains("more"));

  // A message to a forum can't also go to a private chat.
  ann.Say({{"to", bob.id}, {"publish", "tolmGroup"}, {"text", text({[](ChatModel&) {}})}});
  hand.Wait(5);
  EXPECT_EQ(bob.heard.size(), 1);
  EXPECT_EQ(chat.Count("select count(*) from message where recipient = ?", {bob.id}), 1);
}

TEST(ChatServer, RejectsMessagesBetweenBlockedUsers) {
  TwoChatters chat;
  auto& [hand, server, ann, bob] = chat;
  chat.Change("insert into block values (?, ?, 0)", {bob.id, ann.id});
  ann.SayTo(bob.id, "Hello?");
  bob.SayTo(ann.id, "Go away!");
  hand.Wait(5);
  EXPECT_EQ(ann.refused, "You can't message this user.");
  EXPECT_EQ(bob.refused, "You can't message this user.");
  ChatModel notice;
  notice.userBlocked = true;
  bob.Say({{"to", ann.id}, {"text", QString::fromUtf8(ToJson(notice))}});
  hand.Wait(5);
  ASSERT_EQ(ann.heard.size(), 1);
  EXPECT_TRUE(ChatController::GetChatModel(ann.heard[0]).userBlocked);
  EXPECT_EQ(chat.Count("select count(*) from message where sender in (?, ?)", {ann.id, bob.id}), 0);

  chat.Change("update user set is_chat_blocked = 1 where id = ?", {ann.id});
  ann.SayIn("tolmGroup", "Hello, everybody!");
  hand.Wait(5);
  EXPECT_TRUE(ann.refused.startsWith("Chat privileges have been deactivated")) << ann.refused.toStdString();
}

TEST(ChatServer, RequiresAValidSession) {
  TwoChatters chat;
  auto& [hand, server, ann, bob] = chat;
  int attempts = 0;
  ann.token = "made up";
  ann.Subscribe("tolmGroup");
  ann.line.onOpen.Listen({&ann.line, [&] { ++attempts; }});
  server.BreakConnections(Fault::Disconnect);
  hand.Wait(60);
  bob.SayIn("tolmGroup", "Is anybody there?");
  hand.Wait(60);
  EXPECT_TRUE(ann.heard.isEmpty());
  EXPECT_GT(attempts, 3);
  EXPECT_LT(attempts, 10) << "the pauses between attempts must grow";
}

TEST(ChatServer, DeliversMessagesInOrderAfterAConnectionLoss) {
  TwoChatters chat;
  auto& [hand, server, ann, bob] = chat;
  hand.Wait(5);
  ann.line.onText.Listen({&ann.line, [&](const QString& text) {
                            if (text.contains("taken")) ann.line.OnAcknowledged();
                          }});
  const auto deliver = [&](const char* words) {
    ann.line.SendReliably(QString::fromStdString(
        Json{{"to", bob.id}, {"text", QString::fromUtf8(ToJson(ann.Message(words)))}}.dump()));
  };
  server.BreakConnections(Fault::Hang, ann.id.toInt());
  for (const char* words : {"One", "two", "three"}) deliver(words);
  bob.SayIn("tolmGroup", "Is anybody here?");
  bob.SayTo(ann.id, "Hello?");
  hand.Wait(5);
  EXPECT_EQ(bob.heard.size(), 1) << "Bob isn't affected";
  server.BreakConnections(Fault::Refuse, ann.id.toInt());
  deliver("four");
  hand.Wait(20);
  EXPECT_TRUE(ann.line.HasUnacknowledged());
  EXPECT_EQ(bob.heard.size(), 1);
  server.EndFaults();
  hand.Wait(40);
  EXPECT_FALSE(ann.line.HasUnacknowledged());
  QStringList words;
  for (const QString& text : bob.heard.mid(1)) words << ChatController::GetChatModel(text).message;
  EXPECT_EQ(words.join(' '), "One two three four");
}

TEST(ChatServer, SendsMissedMessagesAfterReconnecting) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Tap("FORUMS").Wait(2);
  TestServer& server = phone.Server();
  Chatter queen(server, "HoopQueen");
  queen.Subscribe("tolmGroup");
  const Conversation forum{.channel = "tolmGroup"};
  const auto history = [&] {
    QStringList words;
    for (const ChatMessage& said : forum.All()) words << said.message.message;
    return words;
  };
  const qsizetype before = history().size();
  EXPECT_GT(before, 0);

  // The connection is broken, but the app hasn't noticed yet.
  server.BreakConnections(Fault::Hang);
  EXPECT_TRUE(forum.Send("Into the void"));
  phone.Wait(20);
  EXPECT_FALSE(Chat::chatController->IsConnected());
  EXPECT_FALSE(forum.Send("Not sent"));
  server.BreakConnections(Fault::Refuse);
  phone.Wait(10);
  server.EndFaults();
  phone.Wait(40);
  EXPECT_TRUE(Chat::chatController->IsConnected());
  queen.SayIn("tolmGroup", "There you are!");
  phone.Until([&] { return history().contains("There you are!"); }, "received the message");
  EXPECT_EQ(history().mid(before).join(' '), "Into the void There you are!");

  // The app ignores invalid messages, even if the server delivers them.
  server.WithDatabase([&](Database& db) {
    ChatModel late = queen.Message("See you in ten years");
    late.Time += 315360000;
    for (const QString& text :
         {QString("no message"), '"' + QString(kLongestChatText, 'x') + '"',
          "{\"message\":\"" + QString(kLongestChatText, 'x') + "\"}", QString::fromUtf8(ToJson(late))})
      db.Run(
          "insert into message (sender, recipient, channel, text, time) values (?, 0, 'tolmGroup', ?, now())",
          {queen.id, text});
  });
  phone.Wait(5);
  EXPECT_EQ(history().size(), before + 3);
  forum.Load({});
  phone.Wait(2);
  EXPECT_EQ(history().size(), before + 3);
}

TEST(Collectors, ChatWithUsersAndFollowThemBack) {
  TwoChatters chat;
  auto& [hand, server, ann, bob] = chat;
  const QString queen = server.WithDatabase(
      [](Database& db) { return db.Text("select id from user where nick_name = 'HoopQueen'"); });
  const auto answer = [&](const ChatModel& message) {
    ann.heard.clear();
    ann.Say({{"to", queen}, {"text", QString::fromUtf8(ToJson(message))}});
    hand.Wait(kAnswerTime + 2 * WebSocketConnection::kHeartbeatInterval);
    return ann.heard.size() == 2 ? ChatController::GetChatModel(ann.heard[1]) : ChatModel();
  };
  const ChatModel hello = answer(ann.Message("Hello!"));
  EXPECT_TRUE(hello.message.contains("Ann")) << hello.message.toStdString();
  EXPECT_EQ(hello.otheruserId, queen);
  EXPECT_TRUE(hello.friendProfilePicture.startsWith(server.Address()));
  for (const char* words : {"Do you have a spare card?", "What a game!", "Why?", "Thanks!"})
    EXPECT_FALSE(answer(ann.Message(words)).message.isEmpty()) << words;
  ChatModel offer = ann.Message("Is that fair?");
  offer.tradeChat = true;
  offer.tradeId = "17";
  EXPECT_EQ(answer(offer).tradeId, "17");

  // If a user follows a collector (a simulated user), the collector follows them back after a while.
  chat.Change("insert into follow values (?, ?, now())", {ann.id, queen});
  const char* isFriend = "select count(*) from follow where user = ? and other = ?";
  hand.Wait(kFollowTime - 20);
  EXPECT_EQ(chat.Count(isFriend, {queen, ann.id}), 0);
  hand.Wait(30);
  EXPECT_EQ(chat.Count(isFriend, {queen, ann.id}), 1);
  EXPECT_EQ(chat.Count("select count(*) from note where user = ? and others ->> 't' = 'friend'", {ann.id}), 1)
      << "tapping the notification opens the list of friends";

  // Collectors also start conversations, even if they have all written to the user about trades.
  chat.Change(
      R"(insert into message (sender, recipient, channel, text, time)
         select id, ?, '', '{"tradeId": "17"}', now() from collector)",
      {ann.id});
  for (const char* channel : {"tolmGroup", "tolmTradeGroup", "tolmCollectionGroup", "tolmPackBattleGroup",
                              "tolmContestGroup", "tolmCardHunterGroup"})
    ann.Subscribe(channel);
  hand.Wait(2 *
            WebSocketConnection::kHeartbeatInterval);  // gives the server time to process the subscriptions
  ann.heard.clear();
  chat.Change("update small_talk set due = 0 where player in (0, ?)", {ann.id});
  hand.Wait(10);
  EXPECT_EQ(ann.heard.size(), 2);
  for (const QString& text : ann.heard)
    EXPECT_FALSE(ChatController::GetChatModel(text).message.contains('{')) << text.toStdString();
  EXPECT_EQ(chat.Count("select count(*) from note where user = ? and others like '%chat_message%'", {ann.id}),
            1);

  // Collectors don't write to users who have blocked them or can't answer.
  for (const auto& [user, change] :
       {std::pair(ann.id, "insert into block select ?, id, 0 from collector"),
        {bob.id, "update user set source = 'Guest' where id = ?"},
        {bob.id, "update user set source = 'Email', is_chat_blocked = 1 where id = ?"}}) {
    const char* countNotes = "select count(*) from note where user = ?";
    const qint64 notes = chat.Count(countNotes, {user});
    chat.Change(change, {user});
    chat.Change("update small_talk set due = 0 where player = ?", {user});
    hand.Wait(10);
    EXPECT_EQ(chat.Count(countNotes, {user}), notes) << change;
  }
}

TEST(Collectors, ReplyInPrivateChats) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Tap("CHATS").Wait(1).Tap("BaselineBen").Wait(2);
  for (const char* words : {"Hi there!", "Which cards do you have to spare?", "What do you think of Quillon?",
                            "He had such a good game last night", "OK, thanks"}) {
    phone.Type("Write something", words)
        .Tap("send")
        .Wait(kAnswerTime + 2 * WebSocketConnection::kHeartbeatInterval);
  }
  phone.Sees("DemoPlayer").Sees("Quillon? I").Picture("collector");
}

namespace {

// The demo user, who chats with collectors by sending requests to the server.
struct DemoChatter : CardOwner {
  explicit DemoChatter(GameServer& server) : CardOwner(server, "demo") {
    PlayAsDemo();
    id = Me()["user_id"];
  }
  QString Find(const char* sql, const QVariantList& values = {}) {
    return server.WithDatabase([&](Database& db) { return db.Text(sql, values); });
  }
  // Returns a collector's answer to `words`, in private or in a trade's chat. Before that, the collector has
  // written `previous`.
  QString Answer(int collector, const QString& previous, const QString& words, const QString& trade = {}) {
    const int me = std::stoi(id);
    server.WithDatabase([&](Database& db) {
      const qint64 now = db.Number("select now()");
      SendChatMessage(db, now, collector, me, {}, previous, trade);
      SendChatMessage(db, now, me, collector, {}, words, trade);
    });
    server.Advance((kAnswerTime + 1) * 1000);
    Me();
    return Find("select text ->> 'message' from message where sender = ? and recipient = ? order by id desc",
                {collector, me});
  }
};

}  // namespace

TEST(Collectors, AnswerWhatTheUserAsks) {
  GameServer server(InMemory());
  DemoChatter dana(server);
  const int queen = std::stoi(dana.id) + 1;
  // Players whom the collector wishes for, has twice, and doesn't have.
  const QString wish =
                    dana.Find(R"(select card_name from wish join design using (card_meta_id) where user = ?1
                                    and player_global_id not in (select player_global_id
                                      from copy join design using (card_meta_id) where user = ?1))",
                              {queen}),
                spare = dana.Find(R"(select card_name from copy join design using (card_meta_id)
                                     where user = ? group by card_meta_id having count(*) > 1)",
                                  {queen}),
                only = dana.Find(R"(select card_name from copy join design using (card_meta_id) where user = ?
                                    group by player_global_id having count(*) = 1 and multiplier = 1)",
                                 {queen}),
                team = dana.Find("select name from team join user u on team_id = team.id where u.id = ?",
                                 {queen}),
                asks = "Would you trade " + wish + '?', greets = "Good to hear from you.";
  const struct {
    QString previous, words, answer;
  } cases[] = {
      {greets, "Hi! Where are you from?", "home of the " + team},
      {greets, "who do u root for", team},
      {greets, "Who's your best card?", "every morning"},
      {greets, "How did your team do last night?", "We (beat|lost to) the \\w+ last time out, \\d+–\\d+"},
      {greets, "Did the Comets win?", "The (Comets beat|\\w+ beat the Comets)"},
      {greets, "I have " + wish + " for you", "on my wishlist! Send me an offer"},
      {greets, "Hello! Do you have " + spare + '?', "I've got extras"},
      {greets, "Could I have " + spare + '?', "I've got extras"},
      {greets, "Would you take two cards for " + spare + '?', "I've got extras"},
      {greets, "Anything to spare?", "Do you need him"},
      {greets, "I could throw in " + wish, "on my wishlist! Send me an offer"},
      {greets, "Hey, wanna trade", "trade"},
      {greets, "do you have " + spare.section(' ', -1).toLower(), "I've got extras|hate to lose"},
      {greets, "i dont need " + spare, "^Fair enough"},
      {greets, "No, but I have " + wish, "on my wishlist! Send me an offer"},
      {greets, "How do I send you an offer?", "tap TRADE"},
      {greets, "How do I make coins?", "daily gifts"},
      {greets, "My card is gone", "HELP AND SUPPORT"},
      {greets, "I want " + spare + ", what do you want?", "I've got extras"},
      {greets, "When do the Comets play next?", "every day"},
      {greets, "Stop asking me for cards", "^Fair enough"},
      {greets, "I don't want to trade anymore", "^Fair enough"},
      {greets, "I won't trade " + wish, "^Fair enough"},
      {greets, "Would you take 500 coins for " + spare + '?', "auctions"},
      {greets, "I won the contest!", "^Congrats"},
      {greets, "Where is everybody from?", "home of the " + team},
      {asks, "I have two of them", "end me an offer"},
      {only + "? I'd hate to lose him. It'd take a great offer.", "What would you want for him?",
       "I'd love .+ for him|Throw him in"},
      {asks, "Please stop asking me", "^(No problem|Fair enough)"},
      {asks, "Already sent you one", "take a look|on it"},
      {asks, "Don't worry", "^(Take your time|No rush)"},
      {asks, "Why do you want him?", "gap in my album where " + wish},
      {greets, "you suck", "Tough crowd|same team"},
      {greets, "Hahahah", "my jokes"},
      {greets, "(?<x>[", "^(Good question|Honestly)"}};
  for (const auto& [previous, words, answer] : cases) {
    const QString said = dana.Answer(queen, previous, words);
    EXPECT_TRUE(said.contains(QRegularExpression(answer))) << qPrintable(words + " -> " + said);
  }

  // Collectors don't offer or ask for the card that they have just received.
  server.WithDatabase([&](Database& db) {
    db.Run(R"(insert into copy (card_meta_id, user, created)
                select card_meta_id, ?, now() from design where card_name = ? order by multiplier limit 1)",
           {queen, wish});
  });
  const QString next = dana.Answer(queen, asks, "Sure!");
  EXPECT_FALSE(next.contains(wish)) << qPrintable(next);
  EXPECT_EQ(dana.Answer(queen, greets, "Do you still need " + wish + '?'),
            wish + "? I've already got him, but thanks for thinking of me!");

  // An answer is never used if the collector lacks the facts for it.
  server.WithDatabase([&](Database& db) {
    db.Run("update user set team_id = 0 where id = ?", {queen});
    for (const char* table : {"wish", "copy"})
      db.Run(("delete from " + std::string(table) + " where user = ?").c_str(), {queen});
  });
  for (const char* words :
       {"Where are you from?", "Who's your best card?", "Who do you need?", "Let's trade!",
        "How many cards do you have?", "How did your team do last night?"}) {
    const QString said = dana.Answer(queen, greets, words);
    EXPECT_TRUE(said.contains(QRegularExpression("^(Good question|Honestly|I'm always up|I hear you|True)")))
        << qPrintable(QString(words) + " -> " + said);
  }
}

// The user's cheapest card of the one player is enough for the collector's best card of the other.
TEST(Collectors, AcceptTheSwapsThatTheyNameUnlessTheUserHasDoubts) {
  GameServer server(InMemory());
  DemoChatter dana(server);
  const char* cards = R"(select copy.id from copy join design using (card_meta_id)
                         where user = ? and card_name = ? and locked_under is null order by multiplier * ?)";
  // Messages from the user after sending an offer. After every other one, the collector asks for a yes.
  const char* messages[] = {
      "No rush!",           "Let me think about it", "I can't wait!",      "I want my card back",
      "What do you think?", "I need him after all",  "I love him so much", "SORRY, I CANNOT GIVE U HIM"};
  int swaps = 0;
  for (int i = 0; i < 60; ++i) {
    const int collector = std::stoi(dana.id) + 1 + i % 8;
    const QRegularExpressionMatch swap =
        QRegularExpression("trade (.+?)(?:, and I'd love to have| for) (.+?)(?: any day)?\\.")
            .match(dana.Answer(collector, "Good to hear from you.", "Wanna trade?"));
    if (!swap.hasMatch()) continue;
    ++swaps;
    const std::string gives = dana.Find(cards, {dana.id.c_str(), swap.captured(2), 1}).toStdString(),
                      gets = dana.Find(cards, {collector, swap.captured(1), -1}).toStdString();
    dana.Offer("direct", {gives}, {gets}, {{"friend_id", std::to_string(collector)}});
    const auto ownerAfter = [&](int seconds) {
      server.Advance(seconds * 1000);
      dana.Me();
      return dana.Find("select user from copy where id = ?", {gets.c_str()}).toStdString();
    };
    ownerAfter(kThinkingTime - 1);
    const char* words = messages[swaps % std::size(messages)];
    const bool hasDoubts = swaps % 2, isTradeChat = swaps / 2 % 2, isConfirmed = swaps / 8 % 2;
    const QString trade = dana.Find("select max(id) from trade where user = ?", {dana.id.c_str()}),
                  answer = dana.Answer(collector, "Hi!", words, isTradeChat ? trade : QString());
    EXPECT_TRUE(answer.contains(hasDoubts ? "say yes" : "MY TRADES")) << words << ' ' << qPrintable(answer);
    if (hasDoubts) dana.Answer(collector, "Hi!", isConfirmed ? "Yes!" : "Sure, thanks");
    EXPECT_EQ(ownerAfter(0), std::to_string(collector)) << "the user needs time to react to the answer";
    const bool isTraded = !hasDoubts || isConfirmed;
    EXPECT_EQ(ownerAfter(kThinkingTime), isTraded ? dana.id : std::to_string(collector))
        << qPrintable(swap.captured()) << ' ' << words;
    if (!isTraded) continue;
    EXPECT_EQ(dana.Answer(collector, "Hi!", "Thanks! I didn't expect that", trade),
              "Pleasure doing business with you!");
    const QString late = dana.Answer(collector, "Hi!", "Sorry, I can't give you him after all", trade);
    EXPECT_TRUE(late.contains("We've already traded")) << qPrintable(late);
  }
  EXPECT_GT(swaps, 20);
}

TEST(Collectors, PostInForumsWhileTheUserIsAway) {
  GameServer server(InMemory());
  ApiClient dana{server};
  dana.PlayAsDemo().Me();
  // Returns the number of new posts in each forum, and checks that they are in order.
  const auto postsAfter = [&](int days) {
    const qint64 before = server.Now() / 1000;
    server.Advance(days * kSecondsPerDay * 1000);
    dana.Me();
    return server.WithDatabase([&](Database& db) {
      std::map<QString, int> posts;
      qint64 last = before;
      for (const Json& post :
           db.Rows("select channel, time from message where channel like 'tolm%' and time > ? order by id",
                   {before})) {
        ++posts[Text(post, "channel")];
        EXPECT_GT(Number(post, "time"), last);
        last = Number(post, "time");
      }
      return posts;
    });
  };
  server.Advance(7 * 3600'000);  // The user always plays during the games.
  dana.Me();
  const std::map<QString, int> posts = postsAfter(3);
  EXPECT_EQ(posts.size(), 6u);
  for (const auto& [forum, count] : posts) EXPECT_GE(count, 3) << qPrintable(forum);
  // Posts about the games are sent between two evenings.
  EXPECT_GT(server.WithDatabase([](Database& db) {
    return db.Number("select count(*) from message where channel like 'tolm%' and text like '%–%'");
  }),
            0);
  // After a long absence, only the last week is filled.
  for (const auto& [forum, count] : postsAfter(60)) EXPECT_LE(count, 20) << qPrintable(forum);
  EXPECT_LE(dana.server.WithDatabase([](Database& db) {
    return db.Number("select count(*) from note where others like '%chat_message%'");
  }),
            3);
}

TEST(ChatServer, HidesAMessageThatThreeUsersHaveFlagged) {
  GameServer server(InMemory());
  const auto flagged = [&](ApiClient& client) {
    return client.Data("GET", "/chat-flagged/tolmGroup").size();
  };
  std::vector<ApiClient> players;
  for (const char* guest : {"a", "b", "c", "d"}) players.push_back(ApiClient{server}.PlayAsGuest(guest));
  // One row per report: the number of messages that are hidden from the user who sent the report, and from a
  // user who hasn't reported anything.
  const size_t hidden[][2] = {{1, 0}, {1, 0}, {1, 1}};
  for (int i = 0; i < 3; ++i) {
    for (int again = 0; again < 2; ++again)
      players[i].Ask(
          "POST", "/chat-flag",
          {{"channel_name", "tolmGroup"},
           {"reported_by_uid", players[i].Me()["user_id"]},
           // Reports of the same message can contain different image URLs, because the server's port changes
           // with every start. They must still be counted together.
           {"full_message", "{\"picture\":\"http://127.0.0.1:" + std::to_string(4000 + i) + "/a.png\"}"}});
    EXPECT_EQ(flagged(players[i]), hidden[i][0]);
    EXPECT_EQ(flagged(players[3]), hidden[i][1]);
  }
}
