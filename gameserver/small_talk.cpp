#include "gameserver/small_talk.h"

#include "api/json.h"
#include "api/models/chat.h"
#include "gameserver/people.h"
#include "gameserver/social.h"

namespace {

// In all they say, {spare} is a player of whom they have a card twice, {wish} one whose card they miss, and
// {you} the one they talk to.
struct Forum {
  const char* channel;
  QStringList lines;
};
const Forum forums[] = {
    {"tolmGroup",
     {"Anybody else still awake after last night's overtime?", "My pick for the season: {wish}. You'll see.",
      "First game with my kids tomorrow. They only know the cards so far!"}},
    {"tolmTradeGroup",
     {"I have {spare} twice and would love to see {wish}. Anybody?",
      "Fair trades only, please: same kind of card on both sides.", "Who has {wish} to spare?"}},
    {"tolmCollectionGroup",
     {"Got {spare} again. At least it's good for a trade.", "{wish} is all that is missing on my page!",
      "Do you sort by team or by rarity? I can't decide."}},
    {"tolmPackBattleGroup",
     {"Lost by a single point. Again!", "{spare} has won me three battles in a row.",
      "Never lead with your best card. You're welcome."}},
    {"tolmContestGroup",
     {"Team is set. {spare} has to deliver tonight.", "Who else forgot to change the line-up?",
      "Top ten yesterday, and it was all luck."}},
    {"tolmCardHunterGroup",
     {"Found a card right behind the bakery this morning.",
      "Walked two miles for {wish}. Got a guard. Oh well.", "Rain doesn't stop a hunter!"}},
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
    words.replace("{wish}", wish.isEmpty() ? "a good centre" : wish);
  }
  return words.replace("{you}", call.db.Text("select nick_name from user where id = ?", {listener}));
}

void Say(ServerCall& call, qint64 who, qint64 time, const QString& channel, qint64 recipient,
         const QString& words, const QString& trade = {}) {
  const QString text =
      ChatText(call.db, time, int(who), int(recipient), Fill(call, who, recipient, words), trade);
  const auto take = [](ServerCall& his) -> Reply {
    TakeMessage(his);
    return {};
  };
  ActAs(
      call, who, time, take,
      {{"publish", channel.toStdString()}, {"to", std::to_string(recipient)}, {"text", text.toStdString()}});
}

// What fits what was said: about a player whom it names, a greeting, a question, anything else.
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
    return Text(player, "name") + (copies > 1   ? "? I have more than one card of his. Make me an offer!"
                                   : copies > 0 ? "? I have one card of his. It would take a good offer."
                                                : "? I'm looking for him myself!");
  }
  if (message.tradeChat)
    return oneOf({"I take what is worth as much to me as what I give. I'll think about it for a minute.",
                  "Let me have a closer look at these cards. You'll have my answer soon.",
                  "Put in something better, and we'll get along."});
  if (has("thanks|thank you|thx")) return oneOf({"You're welcome!", "Any time, {you}."});
  if (has("bye|see you|good night")) return oneOf({"See you on the court!", "Bye, {you}!"});
  if (has("hi|hello|hey|good morning|good evening"))
    return oneOf({"Hi {you}! How is your collection coming along?", "Hey {you}! Good to hear from you."});
  if (has("win|wins|luck|points|captain|line-up"))
    return oneOf(
        {"Ask me again when the games are over, {you}.", "It all depends on the captain. Mine is in form!"});
  if (has("trade|swap|card|cards"))
    return oneOf(
        {"I have {spare} twice, and I miss {wish}. Does that help?", "For {wish} I'd give {spare} any day."});
  if (said.contains('?')) return oneOf({"Good question. Ask me after the next game!", "Honestly? No idea."});
  return oneOf({"Ha, same here. By the way: do you have {wish}?", "I hear you. What a season!",
                "True. Tell me when you have a spare {wish}."});
}

// The last text of a conversation counts, if it is a player's. Every second one is an answer: half its number
// chooses the words.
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

// In the chat of a contest it is one of the rivals who answers.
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

// Somebody with whom he hasn't talked yet, if he can answer. He finds a notification, too.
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
  const QString words = Fill(call, who, player, "Hi {you}! I saw your cards. Do you have {wish} to spare?");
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
  static const char* const lines[] = {"My team is set. May the best one win. That is: mine!",
                                      "Good luck, everybody. My captain had a big breakfast."};
  size_t said = 0;
  for (const Json& rival : call.db.Rows(
           "select user from contest_team where contest = ? and user in collector order by id limit 2",
           {contest}))
    Say(call, Number(rival, "user"), call.now, contest, 0, lines[said++]);
}

void AddSmallTalk(Calls& calls) {
  calls.db.Tables("create table if not exists small_talk (player integer primary key, due integer)");
  for (const auto rule : {AnswerMessages, AnswerRivals, FollowBack, SpeakFirst}) calls.Always(rule);
}
