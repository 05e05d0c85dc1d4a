#include "gameserver/small_talk.h"

#include "api/json.h"
#include "api/models/chat.h"
#include "gameserver/collectors.h"
#include "gameserver/social.h"

namespace {

// What collectors (simulated users) write. {spare} is a player whose card they have twice, {wish} is one from
// their wishlist, and {you} is the user they are writing to.
struct Forum {
  const char* channel;
  QStringList lines;
};
const Forum forums[] = {
    {"tolmGroup",
     {"Anybody else still wired after last night's overtime?", "My pick for MVP: {wish}. Just wait.",
      "Taking my kids to their first game tomorrow. So far they only know the cards!"}},
    {"tolmTradeGroup",
     {"I've got {spare} twice and I need {wish}. Anybody?",
      "Fair trades only, please. Same kind of card on both sides.", "Anybody willing to part with {wish}?"}},
    {"tolmCollectionGroup",
     {"Pulled {spare} again. Good for a trade, at least.", "{wish} is all I'm missing on this page!",
      "Do you sort by team or by rarity? I can't decide."}},
    {"tolmPackBattleGroup",
     {"Lost by one point. Again!", "{spare} just won me three battles in a row.",
      "Never lead with your best card. You're welcome."}},
    {"tolmContestGroup",
     {"Lineup's set. {spare} better show up tonight.", "Who else forgot to change their lineup?",
      "Top ten yesterday. Pure luck."}},
    {"tolmCardHunterGroup",
     {"Found a card right behind the bakery this morning.",
      "Walked two miles for {wish}. Got a backup guard. Oh well.", "A little rain never stopped a hunter!"}},
};

QString ForumLine(const Forum& forum, qint64 number) { return forum.lines[number % forum.lines.size()]; }

QString Fill(ServerCall& call, qint64 who, qint64 listener, QString words) {
  static constexpr char player[] = "select player_first_name || ' ' || player_last_name from ";
  const QVariantList choice = {who, call.now};
  if (words.contains("{spare}")) {
    const QString spare = call.db.Text(
        (std::string(player) + R"(copy c join design d on d.card_meta_id = c.card_meta_id where user = ?1
           group by c.card_meta_id having count(*) > 1 order by (c.card_meta_id + ?2) * 7919 % 1009 limit 1)")
            .c_str(),
        choice);
    words.replace("{spare}", spare.isEmpty() ? "a rookie" : spare);
  }
  if (words.contains("{wish}")) {
    const QString wish = call.db.Text(
        (std::string(player) + R"(wish w join design d on d.card_meta_id = w.card_meta_id where user = ?1
           order by (w.card_meta_id + ?2) * 7919 % 1009 limit 1)")
            .c_str(),
        choice);
    words.replace("{wish}", wish.isEmpty() ? "a good center" : wish);
  }
  return words.replace("{you}", call.db.Text("select nick_name from user where id = ?", {listener}));
}

void Say(ServerCall& call, qint64 who, qint64 time, const QString& channel, qint64 recipient,
         const QString& words, const QString& trade = {}) {
  const QString text =
      ChatText(call.db, time, int(who), int(recipient), Fill(call, who, recipient, words), trade);
  const auto take = [](ServerCall& his) -> Reply {
    AcceptChatMessage(his);
    return {};
  };
  ActAs(
      call, who, time, take,
      {{"publish", channel.toStdString()}, {"to", std::to_string(recipient)}, {"text", text.toStdString()}});
}

// Returns a suitable reply to a message, based on the player or the keywords in it.
QString AnswerTo(ServerCall& call, qint64 who, const ChatModel& message, qint64 number) {
  const QString& said = message.message;
  const auto oneOf = [&](const QStringList& answers) { return answers[number % answers.size()]; };
  const auto has = [&](const char* words) {
    return said.contains(
        QRegularExpression(QString("\\b(%1)\\b").arg(words), QRegularExpression::CaseInsensitiveOption));
  };
  const Json player = call.db.Row(
      R"(select first || ' ' || last as name, (select count(*) from copy c join design d
           on d.card_meta_id = c.card_meta_id where c.user = ?2 and player_global_id = p.id) as copies
         from player p where instr(lower(?1), lower(last))
         order by instr(lower(?1), lower(first)) > 0 desc limit 1)",
      {said, who});
  if (!player.is_null()) {
    const qint64 copies = Number(player, "copies");
    return Text(player, "name") + (copies > 1   ? "? I've got more than one of his cards. Make me an offer!"
                                   : copies > 0 ? "? I've only got one of his cards. It'd take a good offer."
                                                : "? I'm looking for him, too!");
  }
  if (message.tradeChat)
    return oneOf({"I need to get back as much as I give up. Let me think about it for a minute.",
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
    return oneOf({"I've got {spare} twice, and I need {wish}. Does that help?",
                  "I'd trade {spare} for {wish} any day."});
  if (said.contains('?')) return oneOf({"Good question. Ask me after the next game!", "Honestly? No idea."});
  return oneOf({"Ha, same here. By the way, do you have {wish}?", "I hear you. What a season!",
                "True. Let me know if you can spare {wish}."});
}

// Replies to conversations in which a real user wrote the last message. The message's id determines the
// wording. It is divided by two, because every other message is a reply.
void AnswerMessages(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select m.* from message m where time > ?1 and time <= ?2 and channel = ''
                and recipient in collector and sender not in collector
                and not exists (select 1 from message n where n.id > m.id and n.channel = '' and
                  (n.sender = m.sender and n.recipient = m.recipient or
                   n.sender = m.recipient and n.recipient = m.sender)))",
           {call.now - day, call.now - answerTime})) {
    const auto message = FromJson<ChatModel>(Text(row, "text").toUtf8()).value_or(ChatModel());
    const qint64 who = Number(row, "recipient");
    Say(call, who, Number(row, "time") + answerTime, {}, Number(row, "sender"),
        AnswerTo(call, who, message, Number(row, "id") / 2), message.tradeChat ? message.tradeId : QString());
  }
}

// In the chat of a contest, one of the user's rivals replies.
void AnswerRivals(ServerCall& call) {
  for (const Json& row : call.db.Rows(
           R"(select * from message m where channel in (select contest from contest_team where not settled)
                and time > ?1 and time <= ?2 and sender not in collector
                and not exists (select 1 from message n where n.channel = m.channel and n.id > m.id))",
           {call.now - day, call.now - answerTime})) {
    const qint64 number = Number(row, "id");
    const QString channel = Text(row, "channel");
    const qint64 who = call.db.Number(
        R"(select user from contest_team where contest = ? and user in collector
             order by (user * 31 + ?) * 7919 % 1009 limit 1)",
        {channel, number});
    if (!who) continue;
    const auto message = FromJson<ChatModel>(Text(row, "text").toUtf8()).value_or(ChatModel());
    const QString words = AnswerTo(call, who, message, number / 2);
    Say(call, who, Number(row, "time") + answerTime, channel, 0,
        Fill(call, who, Number(row, "sender"), words));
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

void TalkInForum(ServerCall& call) {
  const qint64 number = call.db.Number("select count(*) from message where channel <> ''");
  const Forum& forum = forums[size_t(number) % std::size(forums)];
  const qint64 who =
      call.db.Number("select id from collector order by (id + ?) * 7919 % 1009 limit 1", {number});
  Say(call, who, call.now, forum.channel, 0, ForumLine(forum, number / qint64(std::size(forums))));
}

// Sends a user a message and a notification from a collector they haven't chatted with yet. Skips users who
// can't reply.
void WriteFirst(ServerCall& call, qint64 player) {
  if (!call.db.Number(
          "select source <> 'Guest' and on_boarding_v2 and not is_chat_blocked from user where id = ?",
          {player}))
    return;
  const qint64 who = call.db.Number(
      R"(select id from collector where id not in (select sender from message where recipient = ?1)
           and id not in (select recipient from message where sender = ?1)
           and not exists (select 1 from block where user = ?1 and other = id or user = id and other = ?1)
         order by id in (select user from follow where other = ?1) desc, (id + ?1) * 7919 % 1009 limit 1)",
      {player});
  if (!who) return;
  const QString words = Fill(call, who, player, "Hi {you}! Love your cards. Would you trade {wish}?");
  Say(call, who, call.now, {}, player, words);
  Notify(call, int(player), call.db.Text("select nick_name from user where id = ?", {who}) + ": " + words,
         {{"t", "chat_message"}, {"chat_id", std::to_string(who)}});
}

void SpeakFirst(ServerCall& call) {
  call.db.Run(
      R"(insert or ignore into small_talk select 0, ?1
         union all select id, ?2 from user where active and id not in collector)",
      {call.now + forumPause, call.now + chatPause});
  for (const Json& row : call.db.Rows("select player from small_talk where due <= ?", {call.now})) {
    const qint64 player = Number(row, "player");
    player ? WriteFirst(call, player) : TalkInForum(call);
    call.db.Run("update small_talk set due = ? where player = ?",
                {call.now + (player ? chatPause : forumPause), player});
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
  static const char* const lines[] = {"My team's set. May the best one win. Meaning mine!",
                                      "Good luck, everybody! My captain had a big breakfast."};
  size_t said = 0;
  for (const Json& rival : call.db.Rows(
           "select user from contest_team where contest = ? and user in collector order by id limit 2",
           {contest}))
    Say(call, Number(rival, "user"), call.now, contest, 0, lines[said++]);
}

void AddSmallTalk(Calls& calls) {
  calls.db.CreateTables("create table if not exists small_talk (player integer primary key, due integer)");
  for (const auto rule : {AnswerMessages, AnswerRivals, FollowBack, SpeakFirst}) calls.AddTimedRule(rule);
}
