#include "gameserver/small_talk.h"

#include "api/json.h"
#include "api/models/chat.h"
#include "gameserver/collectors.h"
#include "gameserver/social.h"

namespace {

// The messages that collectors (simulated users) post in each forum. {spare} is a player whose card they have
// twice, and {wish} is one from their wishlist. In replies, {you} is the user they are writing to.
struct Forum {
  const char* channel;
  QStringList messages;
};
const Forum forums[] = {
    {"tolmGroup",
     {"Anybody else still wired after last night's overtime?", "My pick for MVP: {wish}. Just wait.",
      "Taking my kids to their first game tomorrow. So far, they've only seen the cards!"}},
    {"tolmTradeGroup",
     {"Trading {spare} for {wish}. Any takers?", "Fair trades only, please. Base for base, rare for rare.",
      "Anybody willing to part with {wish}?"}},
    {"tolmCollectionGroup",
     {"Pulled {spare} again. At least that's trade bait.", "Just need {wish} to finish this page!",
      "Do you sort by team or by rarity? I can't decide."}},
    {"tolmPackBattleGroup",
     {"Lost by one point. Again!", "Just won three battles in a row with {spare}.",
      "Never lead with your best card. You're welcome."}},
    {"tolmContestGroup",
     {"Lineup's set. {spare} better show up tonight.", "Who else forgot to set their lineup?",
      "Top 10 yesterday. Pure luck."}},
    {"tolmCardHunterGroup",
     {"Found a card right behind the bakery this morning.",
      "Walked two miles for {wish}. Got a backup guard. Oh well.", "A little rain never stopped a hunter!"}},
};

QString ForumMessage(const Forum& forum, qint64 number) {
  return forum.messages[number % forum.messages.size()];
}

QString FillInMessage(ServerCall& call, qint64 collector, qint64 recipient, QString words) {
  static constexpr char selectPlayer[] = "select player_first_name || ' ' || player_last_name from ";
  const QVariantList choice = {collector, call.now};
  if (words.contains("{spare}")) {
    const QString spare =
        call.db.Text((std::string(selectPlayer) +
                      R"(copy c join design d on d.card_meta_id = c.card_meta_id where user = ?1
           group by c.card_meta_id having count(*) > 1 order by (c.card_meta_id + ?2) * 7919 % 1009 limit 1)")
                         .c_str(),
                     choice);
    words.replace("{spare}", spare.isEmpty() ? "a rookie" : spare);
  }
  if (words.contains("{wish}")) {
    const QString wish =
        call.db.Text((std::string(selectPlayer) +
                      R"(wish w join design d on d.card_meta_id = w.card_meta_id where user = ?1
           order by (w.card_meta_id + ?2) * 7919 % 1009 limit 1)")
                         .c_str(),
                     choice);
    words.replace("{wish}", wish.isEmpty() ? "a good center" : wish);
  }
  return words.replace("{you}", call.db.Text("select nick_name from user where id = ?", {recipient}));
}

void SendAsCollector(ServerCall& call, qint64 collector, qint64 time, const QString& channel,
                     qint64 recipient, const QString& words, const QString& trade = {}) {
  const QString text = ChatText(call.db, time, int(collector), int(recipient),
                                FillInMessage(call, collector, recipient, words), trade);
  const auto accept = [](ServerCall& collectorCall) -> Reply {
    AcceptChatMessage(collectorCall);
    return {};
  };
  ActAs(
      call, collector, time, accept,
      {{"publish", channel.toStdString()}, {"to", std::to_string(recipient)}, {"text", text.toStdString()}});
}

// Returns a suitable reply to a message, based on the player or the keywords that it mentions.
QString ReplyTo(ServerCall& call, qint64 collector, const ChatModel& message, qint64 number) {
  const QString& text = message.message;
  const auto oneOf = [&](const QStringList& answers) { return answers[number % answers.size()]; };
  const auto has = [&](const char* words) {
    return text.contains(
        QRegularExpression(QString("\\b(%1)\\b").arg(words), QRegularExpression::CaseInsensitiveOption));
  };
  const Json player = call.db.Row(
      R"(select first || ' ' || last as name, (select count(*) from copy c join design d
           on d.card_meta_id = c.card_meta_id where c.user = ?2 and player_global_id = p.id) as copies
         from player p where instr(lower(?1), lower(last))
         order by instr(lower(?1), lower(first)) > 0 desc limit 1)",
      {text, collector});
  if (!player.is_null()) {
    const qint64 copies = Number(player, "copies");
    return Text(player, "name") + (copies > 1   ? "? I've got extras. Make me an offer!"
                                   : copies > 0 ? "? I've only got one. It'd take a great offer."
                                                : "? I'm looking for him, too!");
  }
  if (message.tradeChat)
    return oneOf({"I need fair value for my cards. Let me think about it for a minute.",
                  "Let me take a closer look at these cards. I'll get back to you soon.",
                  "Throw in something better, and we'll talk."});
  if (has("thanks|thank you|thx")) return oneOf({"You're welcome!", "Anytime, {you}."});
  if (has("bye|see you|good night")) return oneOf({"See you on the court!", "Later, {you}!"});
  if (has("hi|hello|hey|good morning|good evening"))
    return oneOf({"Hi {you}! How's your collection coming along?", "Hey {you}! Good to hear from you."});
  if (has("win|wins|luck|points|captain|line-?up"))
    return oneOf(
        {"Ask me again after the games, {you}.", "It all comes down to your captain. Mine's on fire!"});
  if (has("trade|swap|card|cards"))
    return oneOf(
        {"I can trade {spare}, and I need {wish}. Interested?", "I'd trade {spare} for {wish} any day."});
  if (text.contains('?')) return oneOf({"Good question. Ask me after the next game!", "Honestly? No idea."});
  return oneOf({"Ha, same here. By the way, do you have {wish}?", "I hear you. What a season!",
                "True. Let me know if you can spare {wish}."});
}

// Replies as a collector to each conversation in which a real user wrote the last message. Half the message's
// ID selects the reply. The ID itself wouldn't do: users and collectors take turns, so a user's IDs are often
// all odd or all even, and some replies would never be used.
void AnswerMessages(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select m.* from message m where time > ?1 and time <= ?2 and channel = ''
                and recipient in collector and sender not in collector
                and not exists (select 1 from message n where n.id > m.id and n.channel = '' and
                  (n.sender = m.sender and n.recipient = m.recipient or
                   n.sender = m.recipient and n.recipient = m.sender)))",
           {call.now - day, call.now - answerTime})) {
    const auto message = FromJson<ChatModel>(Text(row, "text").toUtf8()).value_or(ChatModel());
    const qint64 collector = Number(row, "recipient");
    SendAsCollector(call, collector, Number(row, "time") + answerTime, {}, Number(row, "sender"),
                    ReplyTo(call, collector, message, Number(row, "id") / 2),
                    message.tradeChat ? message.tradeId : QString());
  }
}

// Replies to users' messages in contest chats, on behalf of a collector in the same contest.
void AnswerRivals(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select * from message m where channel in (select contest from contest_team where not settled)
                and time > ?1 and time <= ?2 and sender not in collector
                and not exists (select 1 from message n where n.channel = m.channel and n.id > m.id))",
           {call.now - day, call.now - answerTime})) {
    const qint64 number = Number(row, "id");
    const QString channel = Text(row, "channel");
    const qint64 collector = call.db.Number(
        R"(select user from contest_team where contest = ? and user in collector
             order by (user * 31 + ?) * 7919 % 1009 limit 1)",
        {channel, number});
    if (!collector) continue;
    const auto message = FromJson<ChatModel>(Text(row, "text").toUtf8()).value_or(ChatModel());
    const QString words = ReplyTo(call, collector, message, number / 2);
    SendAsCollector(call, collector, Number(row, "time") + answerTime, channel, 0,
                    FillInMessage(call, collector, Number(row, "sender"), words));
  }
}

void FollowBack(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select * from follow f where created between 1 and ? and other in collector
                and user not in collector
                and not exists (select 1 from follow g where g.user = f.other and g.other = f.user))",
           {call.now - followTime})) {
    ActAs(call, Number(row, "other"), Number(row, "created") + followTime, Follow, {},
          {{"other", Text(row, "user")}});
  }
}

void PostInForum(ServerCall& call) {
  const qint64 number = call.db.Number("select count(*) from message where channel <> ''");
  const Forum& forum = forums[size_t(number) % std::size(forums)];
  const qint64 collector =
      call.db.Number("select id from collector order by (id + ?) * 7919 % 1009 limit 1", {number});
  SendAsCollector(call, collector, call.now, forum.channel, 0,
                  ForumMessage(forum, number / qint64(std::size(forums))));
}

// Sends a user a message and a notification from a collector they haven't chatted with yet. Skips users who
// can't reply.
void ContactUser(ServerCall& call, qint64 user) {
  if (!call.db.Number(
          "select source <> 'Guest' and on_boarding_v2 and not is_chat_blocked from user where id = ?",
          {user}))
    return;
  const qint64 collector = call.db.Number(
      R"(select id from collector where id not in (select sender from message where recipient = ?1)
           and id not in (select recipient from message where sender = ?1)
           and not exists (select 1 from block where user = ?1 and other = id or user = id and other = ?1)
         order by id in (select user from follow where other = ?1) desc, (id + ?1) * 7919 % 1009 limit 1)",
      {user});
  if (!collector) return;
  const QString words =
      FillInMessage(call, collector, user, "Hi {you}! Love your cards. Would you trade {wish}?");
  SendAsCollector(call, collector, call.now, {}, user, words);
  Notify(call, int(user), call.db.Text("select nick_name from user where id = ?", {collector}) + ": " + words,
         {{"t", "chat_message"}, {"chat_id", std::to_string(collector)}});
}

void StartConversations(ServerCall& call) {
  call.db.Run(
      R"(insert or ignore into small_talk select 0, ?1
         union all select id, ?2 from user where active and id not in collector)",
      {call.now + forumPause, call.now + chatPause});
  for (const Json& row : call.db.Rows("select player from small_talk where due <= ?", {call.now})) {
    const qint64 user = Number(row, "player");
    user ? ContactUser(call, user) : PostInForum(call);
    call.db.Run("update small_talk set due = ? where player = ?",
                {call.now + (user ? chatPause : forumPause), user});
  }
}

}  // namespace

QString ChatText(Database& db, qint64 now, int sender, int recipient, const QString& words,
                 const QString& trade) {
  ChatModel message;
  message.message = words;
  message.Time = now;
  message.tradeChat = !trade.isEmpty();
  message.tradeId = trade;
  return SignedText(db, message, sender, recipient);
}

void OpenContestChat(ServerCall& call, const QString& contest) {
  static const char* const messages[] = {"My lineup's set. May the best team win: mine!",
                                         "Good luck, everybody! My captain had a big breakfast."};
  size_t next = 0;
  for (const Json& rival : call.db.Rows(
           "select user from contest_team where contest = ? and user in collector order by id limit 2",
           {contest}))
    SendAsCollector(call, Number(rival, "user"), call.now, contest, 0, messages[next++]);
}

void AddSmallTalk(Calls& calls) {
  calls.db.CreateTables("create table if not exists small_talk (player integer primary key, due integer)");
  for (const auto rule : {AnswerMessages, AnswerRivals, FollowBack, StartConversations})
    calls.AddTimedRule(rule);
}
