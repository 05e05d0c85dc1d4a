#include <gtest/gtest.h>

#include "app/hand.h"
#include "gameserver/league/news.h"
#include "gameserver/league/schedule.h"
#include "gameserver/small_talk.h"
#include "tests/api_client.h"
#include "tests/chatter.h"

TEST(ChatHistory, IsDeletedOnlyForTheUserWhoDeletesIt) {
  GameServer server(InMemory());
  ApiClient ann{server}, bob{server}, cat{server};
  for (ApiClient* one : {&ann, &bob, &cat})
    one->PlayAsGuest(one == &ann ? "ann" : one == &bob ? "bob" : "cat");
  const auto id = [](ApiClient& user) { return Id(user.Me()["user_id"]); };
  const auto send = [&](ApiClient& from, ApiClient& to, const char* words) {
    const int sender = id(from).toInt(), recipient = id(to).toInt();
    server.WithDatabase(
        [&](Database& db) { SendChatMessage(db, server.Now() / 1000, sender, recipient, {}, words); });
  };
  const auto path = [&](ApiClient& user, ApiClient& with) {
    return "/chat-private/" + id(user) + '/' + id(with);
  };
  const auto history = [&](ApiClient& user, ApiClient& with) {
    QStringList words;
    for (const Json& text : user.Data("GET", path(user, with)))
      words << Id(Json::parse(text.get<std::string>())["message"]);
    return words.join(' ');
  };
  const auto last = [&](ApiClient& user) {
    QStringList words;
    const Json chats = user.Data("GET", "/chat-friends/" + id(user));
    for (const Json& chat : chats["content"])
      words << Id(chat["fr_id"]) + ' ' + Id(Json::parse(chat["last_msg"].get<std::string>())["message"]);
    return words;
  };
  send(cat, ann, "zero");
  send(ann, bob, "one");
  send(bob, ann, "two");
  EXPECT_EQ(history(ann, bob), "one two");
  EXPECT_EQ(last(ann), QStringList({id(bob) + " two", id(cat) + " zero"}));

  EXPECT_EQ(ann.Ask("DELETE", path(ann, bob))["status"], 200);
  EXPECT_EQ(history(ann, bob), "");
  EXPECT_EQ(last(ann), QStringList(id(cat) + " zero"));
  EXPECT_EQ(history(bob, ann), "one two");
  send(bob, ann, "three");
  EXPECT_EQ(history(ann, bob), "three");
  EXPECT_EQ(bob.Ask("DELETE", path(bob, ann))["status"], 200);
  EXPECT_EQ(history(bob, ann), "");
  EXPECT_EQ(history(ann, bob), "three");
  EXPECT_EQ(ann.Ask("GET", path(bob, ann))["status"], 403);
}

TEST(ChatHistory, IsLimitedTo400MessagesPerForum) {
  GameServer server(InMemory());
  ApiClient ann{server};
  ann.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    for (int i = 0; i < 402; ++i) db.Run("insert into message (channel, text) values ('test', ?)", {i});
  });
  const Json texts = ann.Data("GET", "/chat-public/test");
  ASSERT_EQ(texts.size(), 400u);
  EXPECT_TRUE(texts.front() == "2" && texts.back() == "401");
}

TEST(Users, CannotFindEachOtherAfterOneBlocksTheOther) {
  GameServer server(InMemory());
  ApiClient ann{server}, bob{server};
  const Json annsProfile = ann.PlayAsGuest("ann").Me(), bobsProfile = bob.PlayAsGuest("bob").Me();
  const auto finds = [](ApiClient& user, const Json& other) {
    const Json found = user.Data("GET", "/user/v2/users?t=0&l=300");
    return std::ranges::any_of(found["list"], [&](auto& one) { return one["user_id"] == other["user_id"]; });
  };
  const QString path = "/user/v2/user/" + Id(annsProfile["user_id"]);
  EXPECT_TRUE(finds(ann, bobsProfile) && finds(bob, annsProfile));
  bob.Ask("POST", path + "/block");
  EXPECT_FALSE(finds(ann, bobsProfile) || finds(bob, annsProfile));
  bob.Ask("DELETE", path + "/unblock");
  EXPECT_TRUE(finds(ann, bobsProfile) && finds(bob, annsProfile));
}

TEST(ChatServer, DeliversForumMessagesOnlyToSubscribers) {
  Hand hand;
  GameServer server(InMemory());
  ServerClock::Set(server.Now());
  Chatter ann(server, "Ann"), bob(server, "Bob"), cat(server, "Cat");
  ann.Subscribe("tolmGroup");
  cat.Subscribe("tolmTradeGroup");
  hand.Wait(5);
  bob.SayIn("tolmGroup", "one");
  hand.Wait(5);
  ann.Say({{"unsubscribe", {"tolmGroup"}}});
  hand.Wait(5);
  bob.SayIn("tolmGroup", "two");
  bob.SayTo(ann.id, "three");
  hand.Wait(5);
  EXPECT_TRUE(ann.Heard("one") && !ann.Heard("two") && ann.Heard("three"));
  EXPECT_TRUE(cat.heard.isEmpty());
}

TEST(CollectorMessages, AreSentAtRegularIntervals) {
  GameServer server(InMemory());
  ApiClient dana{server};
  dana.PlayAsDemo();
  const QString id = Id(dana.Me()["user_id"]);
  const auto count = [&](const char* sql) {
    dana.Me();
    return server.WithDatabase([&](Database& db) { return db.Number(sql, {id}); });
  };
  constexpr char inForums[] = "select count(*) from message where channel like 'tolm%' and ? <> ''",
                 toDana[] = "select count(distinct sender) from message where recipient = ?",
                 notes[] = "select count(*) from note where user = ? and others like '%chat_message%'";
  const qint64 postsBefore = count(inForums), chatsBefore = count(toDana), notesBefore = count(notes);
  for (int i = 0; i < 12; ++i) {
    server.Advance((kForumPause - 20) * 1000);
    EXPECT_EQ(count(inForums), postsBefore + i);
    server.Advance(20000);
    EXPECT_EQ(count(inForums), postsBefore + i + 1);
  }
  server.Advance((kChatPause - 12 * kForumPause - 20) * 1000);
  EXPECT_EQ(count(toDana), chatsBefore);
  server.Advance(20000);
  EXPECT_EQ(count(toDana), chatsBefore + 1);
  EXPECT_EQ(count(notes), notesBefore + 1);
}

TEST(CollectorMessages, AskOnlyForCardsThatTheUserHasAndTheCollectorLacks) {
  GameServer server(InMemory());
  ApiClient dana{server};
  dana.PlayAsDemo();
  const int me = Id(dana.Me()["user_id"]).toInt();
  const auto newest = [&] {
    dana.Me();
    return server.WithDatabase([&](Database& db) {
      return db.Row(
          R"(with latest as (select *, text ->> '$.message' as words from message
                              where channel = '' and recipient = ? order by id desc limit 1),
               named as (select user from latest join design on instr(words, card_name)
                           join copy c using (card_meta_id))
             select id, sender, words, ?1 in named as isOwned, sender in named as isKnown from latest)",
          {me});
    });
  };
  Json last = newest();
  std::string lastOpening;
  std::map<qint64, int> chats;  // number of conversations by collector
  const auto play = [&](int days) {
    for (int i = 0; i < days; ++i) {
      server.Advance(kSecondsPerDay * 1000);
      const Json message = newest();
      if (message["id"] == last["id"]) continue;
      last = message;
      ++chats[Number(message, "sender")];
      const QString words = Text(message, "words");
      const bool isOffer = words.contains("cleaning up") || words.contains("keep pulling");
      EXPECT_EQ(message["isKnown"], int(isOffer)) << words.toStdString();
      EXPECT_TRUE(isOffer || message["isOwned"] == 1) << words.toStdString();
      EXPECT_NE(words.left(8).toStdString(), lastOpening);
      lastOpening = words.left(8).toStdString();
    }
  };
  // Each collector writes once, except for one who already has, and those whom the user has blocked. After
  // three weeks, they write again.
  server.WithDatabase([&](Database& db) {
    db.Run("insert into block select ?1, id, 0 from collector where id > ?1 + 11", {me});
  });
  const auto count = [&](int times) {
    return std::ranges::count_if(chats, [&](const auto& chat) { return chat.second == times; });
  };
  play(20);
  EXPECT_EQ(count(1), 9);
  play(15);
  EXPECT_EQ(count(2), 9);
}

TEST(CollectorMessages, FitTheUsersAnswer) {
  GameServer server(InMemory());
  ApiClient dana{server};
  dana.PlayAsDemo();
  const int me = Id(dana.Me()["user_id"]).toInt(), queen = me + 1;
  // Quillon is the player whom the collector asks about. SPARE stands for one whose card they have twice.
  const char *asks = "Would you trade Marco Quillon?", *gives = "Could you use SPARE?",
             *greets = "Good to hear from you.", *offers = "(spare|extra) (.+)\\. .*end me an offer",
             *wants = "(I'd love|Got) .*end me an offer", *accepts = "^(No problem|Fair enough)",
             *waits = "^(Take your time|No rush)", *changesTheSubject = "^(Ha, same|I hear you|True)";
  const QString spare = server.WithDatabase([&](Database& db) {
    return db.Text(R"(select card_name from copy join design using (card_meta_id) where user = ?
                      group by card_meta_id having count(*) > 1)",
                   {queen});
  });
  const struct {
    const char *question, *answer, *reply;
    int days = 0;  // between the question and the answer
  } cases[] = {{asks, "Yes, sure", offers},
               {asks, "No problem, he's yours!", offers},
               {asks, "What would you give me for Quillon?", offers},
               {asks, "How much?", offers},
               {asks, "Sorry for the late reply. OK!", offers},
               {asks, "No, sorry", accepts},
               {asks, "Hi! I'd rather keep him.", accepts},
               {asks, "I already have him.", accepts},
               {asks, "Pass", accepts},
               {asks, "I need him myself", accepts},
               {asks, "I need him", accepts},
               {gives, "I need him", offers},
               {gives, "I have him", accepts},
               {asks, "👍", offers},
               {asks, "Not a problem", offers},
               {gives, "What would you want for him?", wants},
               {"I can spare SPARE. Send me an offer!", "What would you want for him?", wants},
               {"I can spare SPARE. Send me an offer!", "Sent!", "take a look|on it"},
               {"I can spare SPARE. Send me an offer!", "Pass", accepts},
               {asks, "I'm not sure", waits},
               {"No rush, Dana. Let me know!", "He's all yours", offers},
               {asks, "OK, let me check", waits},
               {asks, "Sure, I'll think about it", waits},
               {asks, "Beats me", waits},
               {asks, "Beats me", changesTheSubject, 2},
               {asks, "What a game last night!", changesTheSubject},
               {asks, "Do you have Ashgrove?", "Ashgrove\\? I"},
               {"Would you trade Theo Toussard?", "Yes, I can trade Toussard", offers},
               {asks, "Absolutely not", accepts},
               {greets, "Yes!", "^Sounds good"},
               {greets, "I never win", "^(Ask me|It all)"},
               {greets, "No thanks", "^Fair enough"},
               {greets, "no problem, thanks!", "^(You're welcome|Anytime)"},
               {greets, "Do you know who's playing?", "^(Good question|Honestly)"}};
  for (const auto& [question, answer, reply, days] : cases) {
    server.WithDatabase([&](Database& db) {
      const qint64 now = server.Now() / 1000, asked = now - days * kSecondsPerDay;
      SendChatMessage(db, asked, queen, me, {}, QString(question).replace("SPARE", spare));
      SendChatMessage(db, now, me, queen, {}, answer);
      // A message in a trade's chat doesn't belong to this conversation.
      SendChatMessage(db, now, queen, me, {}, "I'd also want Theo Toussard.", "17");
    });
    server.Advance((kAnswerTime + 1) * 1000);
    dana.Me();
    server.WithDatabase([&](Database& db) {
      const QString words =
          db.Text("select text ->> '$.message' from message where sender = ? order by id desc", {queen});
      const QRegularExpressionMatch match = QRegularExpression(reply).match(words);
      EXPECT_TRUE(match.hasMatch()) << answer << " -> " << words.toStdString();
      if (reply == offers) {
        EXPECT_TRUE(db.Number(R"(select count(*) from copy join design using (card_meta_id)
                                 where user = ? and card_name = ? group by card_meta_id having count(*) > 1)",
                              {queen, match.captured(2)}))
            << words.toStdString();
      }
    });
  }
}

TEST(CollectorMessages, VaryInForumsAndReportRealScores) {
  GameServer server(InMemory());
  ApiClient dana{server};
  dana.PlayAsDemo();
  for (int i = 0; i < 7 * 24; ++i) {
    server.Advance(kForumPause * 1000);
    dana.Me();
  }
  int scores = 0;
  server.WithDatabase([&](Database& db) {
    for (const Json& forum : db.Rows("select distinct channel from message where channel like 'tolm%'")) {
      QStringList sentences;
      for (const Json& post : db.Rows(R"(select time, text ->> '$.message' as words from message
                                         where channel = ? order by id desc limit 20)",
                                      {Text(forum, "channel")})) {
        const QString words = Text(post, "words");
        EXPECT_FALSE(words.contains('{')) << words.toStdString();
        const QRegularExpressionMatch score = QRegularExpression("(\\d+)–(\\d+)").match(words);
        if (score.hasMatch()) {
          ++scores;
          EXPECT_GE((Number(post, "time") - kTipOff) % kSecondsPerDay, kEveningLength)
              << "sent during the next games";
          const QList<Game> games =
              GamesOn(db, (Number(post, "time") - kTipOff - kEveningLength) / kSecondsPerDay);
          EXPECT_TRUE(std::ranges::any_of(games, [&](const Game& game) {
            return game.PointsOf(game.Winner()) == score.captured(1).toInt() &&
                   game.PointsOf(game.Loser()) == score.captured(2).toInt();
          })) << words.toStdString();
        }
        // Ignores names and numbers.
        sentences << QString(words).remove(QRegularExpression("\\b[A-Z][\\w-]*|\\d+"));
      }
      EXPECT_EQ(sentences.size(), 20);
      EXPECT_LE(sentences.removeDuplicates(), 2) << Text(forum, "channel").toStdString();
    }
  });
  EXPECT_GT(scores, 0);
}

TEST(NewsArticles, ArePublishedTwiceADay) {
  GameServer server(InMemory());
  ApiClient reader{server};
  const auto titles = [&](const QString& query) {
    reader.Ask("GET", "/feed?" + query);
    QStringList found = QString::fromStdString(reader.text).split("<title>");
    found = found.mid(2);  // skips the text before the first title, and the feed's own title
    for (QString& title : found) title = title.section("</title>", 0, 0);
    return found;
  };
  QStringList all;
  for (int page = 1; page <= 6; ++page) {
    const QStringList found = titles("paged=" + QString::number(page));
    EXPECT_EQ(found.size(), page <= 5 ? 10 : 0) << page;
    all << found;
  }
  // Search results must contain every search word.
  EXPECT_EQ(titles("s=games").size(), 10);
  EXPECT_EQ(titles("s=games%20wombat").size(), 0);

  server.Advance(kSecondsPerDay / 2 * 1000);
  const QStringList later = titles("paged=1");
  EXPECT_NE(later.value(0), all.value(0));
  EXPECT_EQ(later.mid(1), all.mid(0, 9));
  const QString newest = QString::fromStdString(reader.text).section("<link>", 2).section("</link>", 0, 0);
  reader.Ask("GET", QUrl(newest).path());
  EXPECT_NE(reader.text.find(later.value(0).toStdString()), std::string::npos) << reader.text;
}
