#include "gameserver/small_talk.h"

#include "api/models/chat.h"
#include "engine/dice.h"
#include "gameserver/chat_answers.h"
#include "gameserver/collectors.h"
#include "gameserver/forum_posts.h"
#include "gameserver/social.h"

namespace {

// While the user is away, the pauses between forum posts are this long, in seconds. After a long absence,
// only a week of posts is added, so that the first call stays fast.
constexpr int kShortestForumPause = 5400, kLongestForumPause = 4 * 3600;
constexpr qint64 kLongestCatchUp = 7 * kSecondsPerDay;

// The first messages in private chats that collectors (simulated users) start. Each one must end with a
// question, so that AnswerTo() understands the reply. If it offers a card, it must contain a phrase that
// IsOffer() recognizes. For the placeholders, see FillIn().
const QStringList kOpenings = {
    "Hi {you}! Love your cards. Would you trade {card}?",
    "I've been looking for {card} everywhere, and it turns out you've got him. Could we make a deal?",
    "Hey {you}, I'm cleaning up my album. Could you use {spare}?",
    "Is there anything I could give you for {card}, {you}?",
    "Quick question, {you}. Is {card} up for trade?",
    "Hi! I keep pulling {spare}. Do you need him, {you}?",
    "Word is you own {card}. I have a gap in my album and no shame. Trade?",
    "I promised myself I wouldn't ask, but you've got {card}. Would you ever let him go?",
};

// Returns the message that hasn't been used for the longest time in a forum, or in private chats with a user.
// Skips messages that wouldn't be true.
QString NextMessage(ServerCall& call, const QStringList& messages, qint64 collector, const QString& channel,
                    qint64 user = 0) {
  QStringList latest;
  for (const Json& row :
       call.db.Rows("select text from message where channel = ? and recipient = ? order by id desc limit 100",
                    {channel, user}))
    latest << ReadMessage(Text(row, "text")).message;
  std::multimap<size_t, QString, std::greater<>> byLastUse;
  for (const QString& message : messages) {
    static const QRegularExpression placeholder(R"(\\\{\w+\\\})");
    const QString pattern = QRegularExpression::escape(message).replace(placeholder, ".*");
    // -1 becomes the highest number, so messages that haven't been used come first.
    byLastUse.emplace(latest.indexOf(QRegularExpression(pattern)), message);
  }
  for (const auto& [lastUse, message] : byLastUse) {
    const QString words = FillIn(call, message, {.collector = collector, .user = user});
    if (!words.isEmpty()) return words;
  }
  return {};
}

// Replies as a collector to each conversation in which a real user wrote the last message. A trade's chat is
// a conversation of its own.
void AnswerMessages(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select m.* from message m where time > ?1 and time <= ?2 and channel = ''
                and recipient in collector and sender not in collector
                and not exists (select 1 from message n where n.id > m.id and n.channel = ''
                  and n.text ->> 'tradeId' is m.text ->> 'tradeId' and
                  (n.sender = m.sender and n.recipient = m.recipient or
                   n.sender = m.recipient and n.recipient = m.sender)))",
           {call.now - kSecondsPerDay, call.now - kAnswerTime})) {
    const ChatModel message = ReadMessage(Text(row, "text"));
    const qint64 collector = Number(row, "recipient"), user = Number(row, "sender");
    // If the collector has given the user time to think, their question is still open.
    const QString previous = call.db.Text(
        R"(select text from message where channel = '' and sender = ? and recipient = ?
             and text ->> 'tradeId' = ?
             and text not like '%Take your time, %' and text not like '%No rush, %'
           order by id desc limit 1)",
        {collector, user, message.tradeId});
    SendChatMessage(call.db, Number(row, "time") + kAnswerTime, collector, user, {},
                    AnswerTo(call, collector, row, ReadMessage(previous)),
                    message.tradeChat ? message.tradeId : QString());
  }
}

// Replies to users' messages in contest chats, on behalf of a collector in the same contest.
void AnswerRivals(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select * from message m where channel in (select contest from contest_team where not settled)
                and time > ?1 and time <= ?2 and sender not in collector
                and not exists (select 1 from message n where n.channel = m.channel and n.id > m.id))",
           {call.now - kSecondsPerDay, call.now - kAnswerTime})) {
    const QString channel = Text(row, "channel");
    const qint64 collector = call.db.Number(
        R"(select user from contest_team where contest = ? and user in collector
             order by shuffled(user * 31 + ?) limit 1)",
        {channel, Number(row, "id")});
    if (!collector) continue;
    SendChatMessage(call.db, Number(row, "time") + kAnswerTime, collector, 0, channel,
                    AnswerTo(call, collector, row));
  }
}

void FollowBack(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select * from follow f where created between 1 and ? and other in collector
                and user not in collector
                and not exists (select 1 from follow g where g.user = f.other and g.other = f.user))",
           {call.now - kFollowTime})) {
    ActAs(call, Number(row, "other"), Number(row, "created") + kFollowTime, Follow, {},
          {{"other", Text(row, "user")}});
  }
}

// Posts in the forum that has been silent the longest. Collectors take turns.
void PostInForum(ServerCall& call) {
  const Forum& forum = *std::ranges::min_element(kForums, {}, [&](const Forum& f) {
    return call.db.Number("select max(id) from message where channel = ?", {f.channel});
  });
  const qint64 collector = call.db.Number(
      R"(select id from collector order by id limit 1
         offset (select count(*) from message where channel <> '') % (select count(*) from collector))");
  SendChatMessage(call.db, call.now, collector, 0, forum.channel,
                  NextMessage(call, forum.posts, collector, forum.channel));
}

// Posts in a forum. If the user has been away, also posts what collectors would have written in the meantime.
void PostInForums(ServerCall& call) {
  qint64 last = call.now - kLongestCatchUp;
  for (const Forum& forum : kForums)
    last = qMax(last, call.db.Number("select max(time) from message where channel = ?", {forum.channel}));
  const auto next = [&] {
    return last += Dice(quint64(last)).Between(kShortestForumPause, kLongestForumPause);
  };
  ServerCall earlierCall = call;
  while ((earlierCall.now = next()) < call.now) PostInForum(earlierCall);
  PostInForum(call);
}

// Sends a user a message and a notification from a collector they haven't chatted with for three weeks,
// except about trades. Skips users who can't reply.
void ContactUser(ServerCall& call, qint64 user) {
  if (!call.db.Number(
          "select source <> 'Guest' and on_boarding_v2 and not is_chat_blocked from user where id = ?",
          {user}))
    return;
  const qint64 collector = call.db.Number(
      R"(select id from collector
         where id not in (select iif(sender = ?1, recipient, sender) from message
                          where channel = '' and text ->> 'tradeId' = '' and ?1 in (sender, recipient)
                            and time > ?2)
           and id not in (select other from blocked_pair where user = ?1)
         order by id in (select user from follow where other = ?1) desc, shuffled(id + ?1) limit 1)",
      {user, call.now - 21 * kSecondsPerDay});
  if (!collector) return;
  const QString words = NextMessage(call, kOpenings, collector, {}, user);
  if (words.isEmpty()) return;
  SendChatMessage(call.db, call.now, collector, user, {}, words);
  Notify(call, int(user), NickName(call, int(collector)) + ": " + words,
         {{"t", "chat_message"}, {"chat_id", std::to_string(collector)}});
}

void StartConversations(ServerCall& call) {
  call.db.Run(
      R"(insert or ignore into small_talk select 0, ?1
         union all select id, ?2 from user where active and id not in collector)",
      {call.now + kForumPause, call.now + kChatPause});
  for (const Json& row : call.db.Rows("select player from small_talk where due <= ?", {call.now})) {
    const qint64 user = Number(row, "player");
    user ? ContactUser(call, user) : PostInForums(call);
    call.db.Run("update small_talk set due = ? where player = ?",
                {call.now + (user ? kChatPause : kForumPause), user});
  }
}

}  // namespace

void SendChatMessage(Database& db, qint64 time, qint64 sender, qint64 recipient, const QString& channel,
                     const QString& words, const QString& trade) {
  ChatModel message;
  message.message = words;
  message.otheruserId = QString::number(sender);
  message.Time = time;
  message.tradeChat = !trade.isEmpty();
  message.tradeId = trade;
  const auto accept = [](ServerCall& call) -> Reply {
    AcceptChatMessage(call);
    return {};
  };
  ServerCall call{.db = db, .now = time};
  ActAs(call, sender, time, accept, {{"publish", channel}, {"to", recipient}, {"text", AsJson(message)}});
}

void OpenContestChat(ServerCall& call, const QString& contest) {
  static const QStringList greetings = {
      "My lineup's set. May the best team win: mine!",
      "Good luck, everybody! You'll need it.",
      "I let a coin pick my captain. The coin looked nervous.",
      "Whoever finishes last brings the nachos.",
      "Don't forget to set your lineup. I say this as somebody who has. Twice.",
      "New lineup, same lucky socks.",
      "I told my family it's just for fun. Nobody bought it.",
      "I've double-checked my lineup. Now I'm double-checking the double check.",
      "See you all at tip-off. Bring tissues."};
  // The number in the contest's ID increases by 1 from day to day, so each day has two other greetings.
  qint64 next = 2 * contest.section('-', 1).toLongLong();
  for (const Json& rival : call.db.Rows(
           "select user from contest_team where contest = ? and user in collector order by id limit 2",
           {contest}))
    SendChatMessage(call.db, call.now, Number(rival, "user"), 0, contest,
                    greetings[next++ % greetings.size()]);
}

void AddSmallTalk(Calls& calls) {
  calls.db.CreateTables("create table if not exists small_talk (player integer primary key, due integer)");
  for (const auto task : {AnswerMessages, AnswerRivals, FollowBack}) calls.AddScheduledTask(task);
}

void AddConversations(Calls& calls) { calls.AddScheduledTask(StartConversations); }
