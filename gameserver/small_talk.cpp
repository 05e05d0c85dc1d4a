#include "gameserver/small_talk.h"

#include "api/models/chat.h"
#include "gameserver/collectors.h"
#include "gameserver/forum_posts.h"
#include "gameserver/league/schedule.h"
#include "gameserver/social.h"
#include "gameserver/trading.h"

namespace {

// The first messages in private chats that collectors (simulated users) start. {card} is a player whose card
// the user has and the collector doesn't, {spare} one whose card the collector has twice, and {you} the user.
// Each message must end with a question, so that ReplyTo() understands the answer. If it offers {spare}, it
// must contain a phrase that IsOffer() recognizes.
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

// The placeholders in messages, and queries for their values. ?1 is the collector, ?2 the time, and ?3 the
// user they are writing to, who may be answering the question ?4.
constexpr std::pair<const char*, const char*> kPlaceholders[] = {
    // Prefers the player they are talking about, then one whom the user doesn't have, then a fair swap.
    {"{spare}",
     R"(select card_name from copy c join design d using (card_meta_id)
        where user = ?1 and locked_under is null and not vault group by card_meta_id having count(*) > 1
        order by instr(?4, card_name) > 0 desc,
          player_global_id in (select player_global_id from copy join design using (card_meta_id) where user = ?3),
          (select iif(d.multiplier > min(own.multiplier), 99, min(own.multiplier) - d.multiplier)
           from copy join design own using (card_meta_id) where user = ?3 and instr(?4, own.card_name)),
          card_meta_id * (?1 + ?2) % 10007 limit 1)"},
    {"{wish}",
     R"(select card_name from wish join design using (card_meta_id) where user = ?1
          and player_global_id not in (
            select player_global_id from copy join design using (card_meta_id) where user = ?1)
        order by card_meta_id * (?1 + ?2) % 10007 limit 1)"},
    // Prefers a player whom nobody has asked for lately, then one whose card the user has twice.
    {"{card}",
     R"(select card_name from copy join design using (card_meta_id)
        where user = ?3 and locked_under is null and not vault and player_global_id not in (
          select player_global_id from copy join design using (card_meta_id) where user = ?1)
        group by player_global_id
        order by instr((select group_concat(text) from message
                        where channel = '' and recipient = ?3 and time > ?2 - 30 * 86400), card_name) > 0,
          count(*) > 1 desc, player_global_id * (?1 + ?2) % 10007 limit 1)"},
    {"{sale}",
     R"(select card_name from auction a join copy c on c.id = copy join design using (card_meta_id)
        where a.user = ?1 and status = 'running' and expires > ?2 order by a.id desc limit 1)"},
    {"{auction}",
     R"(select card_name from auction a join copy c on c.id = copy join design using (card_meta_id)
        where a.user <> ?1 and status = 'running' and expires > ?2 order by a.id desc limit 1)"},
    {"{team}", "select name from user u join team t on t.id = team_id where u.id = ?1"},
};

// Returns the values of the placeholders for last evening's games. While the next games are being played,
// returns none, because a post about last evening would seem to be about them.
QMap<QString, QString> LastEvening(ServerCall& call, qint64 collector) {
  if ((call.now - kTipOff) % kSecondsPerDay < kEveningLength) return {};
  const qint64 favorite = call.db.Number("select team_id from user where id = ?", {collector});
  QMap<QString, QString> values;
  int mostPoints = 0;
  for (const Game& game : GamesOn(call.db, (call.now - kTipOff) / kSecondsPerDay)) {
    for (const int team : {game.home, game.away}) {
      if (team == favorite) {
        const bool hasWon = game.Winner() == team;
        values["{score}"] =
            QString("%1–%2").arg(game.PointsOf(game.Winner())).arg(game.PointsOf(game.Loser()));
        values[hasWon ? "{beaten}" : "{victor}"] =
            call.db.Text("select name from team where id = ?", {hasWon ? game.Loser() : game.Winner()});
      }
      const Roster roster(call.db, team);
      const int star = roster.TopScorer(game), points = roster.Points(game)[star];
      if (points <= mostPoints) continue;
      mostPoints = points;
      values["{points}"] = QString::number(points);
      values["{star}"] = call.db.Text("select first || ' ' || last from player where id = ?", {star});
    }
  }
  return values;
}

// Replaces the placeholders in a message. Returns an empty string if one of them has no true value.
QString FillIn(ServerCall& call, QString words, qint64 collector, qint64 user = 0,
               const QString& question = {}) {
  for (const auto& [name, query] : kPlaceholders) {
    if (!words.contains(name)) continue;
    const QString value = call.db.Text(query, {collector, call.now, user, question});
    if (value.isEmpty()) return {};
    words.replace(name, value);
  }
  static const QRegularExpression aboutGame(R"(\{(beaten|victor|score|star|points)\})");
  if (words.contains(aboutGame)) {
    for (const auto& [name, value] : LastEvening(call, collector).asKeyValueRange())
      words.replace(name, value);
    if (words.contains(aboutGame)) return {};
  }
  return words.replace("{you}", NickName(call, int(user)));
}

ChatModel ReadMessage(const QString& text) {
  return FromJson<ChatModel>(text.toUtf8()).value_or(ChatModel());
}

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
    const QString words = FillIn(call, message, collector, user);
    if (!words.isEmpty()) return words;
  }
  return {};
}

void SendAsCollector(ServerCall& call, qint64 collector, qint64 time, const QString& channel,
                     qint64 recipient, const QString& words, const QString& trade = {}) {
  const QString text = ChatText(call.db, time, int(collector), int(recipient), words, trade);
  const auto accept = [](ServerCall& collectorCall) -> Reply {
    AcceptChatMessage(collectorCall);
    return {};
  };
  ActAs(call, collector, time, accept,
        {{"publish", channel}, {"to", std::to_string(recipient)}, {"text", text}});
}

// `Terms` asks what the collector would give or take for a card.
enum class Answer { None, Maybe, Yes, Terms, No };

// Phrases in answers to a question about a player's card. Their meaning can depend on whether the collector
// wants the card or has one to spare: "I need him" is a no to the former, but a yes to the latter.
// Lookarounds exclude phrases that mean something else, such as "see you later".
struct Phrases {
  Answer ifWanted, ifSpare;
  const char* words;
};
constexpr Phrases kPhrases[] = {
    {Answer::Maybe, Answer::Maybe,
     R"((?:(?:yes|yeah|sure|ok|okay|well)\W+(?:but )?)?(?:let me|i.?ll|have to|need to|got to|gotta) )"
     R"((?:think|check|see|look|ask|get back)|(?:let.?s|we.?ll) see|)"
     R"((?:one|just a|give me an?) (?:sec|second|min|minute|moment|hour|day|bit|few)|)"
     R"((?:maybe|perhaps|possibly)(?!\W.+\?)|not sure|not yet|no idea|don.?t know|dunno|idk|ask me|)"
     R"(give me until|(?:hold|hang) on(?! to)|depends(?! on (?:what|who))|(?<!you )later|hm+|🤔|🤷)"},
    {Answer::Yes, Answer::Yes,
     R"(yes|yea|yeah|yep|yup|ya|sure|ok|okay|k|kk|deal|you bet|totally|al?l ?right|gladly|happy to|can do|)"
     R"((?:of course|absolutely|definitely)(?! not)|(?:no|not a) problem|no worries|(?:don.?t see )?why not|)"
     R"(don.?t mind|sounds good|works for me|i.?m in(?! \w)|will do|go ahead|let.?s|i.?d (?:love|take)|)"
     R"(can have|take him|yours|available|right price|interested|can.?t wait|)"
     R"((?<!he.s )(?:fine|great|cool|perfect|awesome)(?! \w)|👍|👌|✅|🤝)"},
    {Answer::Terms, Answer::Terms,
     R"(what (?:for|would (?:you|i)|can (?:you|i)|have you|do you (?:have|want|need)|you)|for whom?|)"
     R"(what.?s (?:he worth|in it)|who (?:would i|can i|have you|do you have)|how (?:much|many)(?! \w+ did)|)"
     R"(which one|in (?:return|exchange)|got any|cost you|give me|)"
     "(?:send|make) me an offer|you offer(?:ing)?"},
    {Answer::No, Answer::No, "(?:need|want) him myself"},
    {Answer::No, Answer::Yes, "(?:need|want|use|love|missing|looking for|only have|don.?t have) (?:him|one)"},
    {Answer::Yes, Answer::No, "(?:have|got) (?:him|two|three|enough|plenty)"},
    {Answer::No, Answer::No,
     R"(no|nope|nah|not|never|don.?t|can.?t|won.?t|keep|keeping|already|favorite(?!.*\?)|pass|)"
     R"(sorry(?! for| about)|i.?m (?:good|all set)|hands off|forget it|(?:hold|hang) on to|staying|)"
     R"(untouchable|dead body|unfortunately|👎|❌)"}};

// Classifies a message as an answer, based on the first phrase that it contains.
Answer AnswerIn(const QString& text, bool isSpare) {
  static const QRegularExpression regex = [] {
    QStringList groups;
    for (const Phrases& row : kPhrases) groups << '(' + QString(row.words) + ')';
    return QRegularExpression("(?<!\\w)(?:" + groups.join('|') + ")(?!\\w)",
                              QRegularExpression::CaseInsensitiveOption);
  }();
  const QRegularExpressionMatch match = regex.match(text);
  if (!match.hasMatch()) return Answer::None;
  const Phrases& found = kPhrases[match.lastCapturedIndex() - 1];
  return isSpare ? found.ifSpare : found.ifWanted;
}

// Returns the player named in a message and how many of their cards a collector owns, or null if there is
// none. If several players have the same last name, prefers the one named in the previous message.
Json PlayerIn(ServerCall& call, const QString& text, qint64 collector, const QString& previous = {}) {
  return call.db.Row(
      R"(select id, first || ' ' || last as name, (select count(*) from copy c join design d
           on d.card_meta_id = c.card_meta_id where c.user = ?2 and player_global_id = p.id) as copies
         from player p where instr(lower(?1), lower(last))
         order by instr(lower(?1), lower(first)) > 0 desc, instr(?3, first || ' ' || last) > 0 desc limit 1)",
      {text, collector, previous});
}

// Returns possible replies to a user's message in a trade's chat. Returns none if the message isn't about the
// trade's cards and it's the collector's turn. `player` is the player whom the message names, or null.
QStringList RepliesAboutTrade(ServerCall& call, const QString& trade, qint64 collector, qint64 user,
                              const Json& player) {
  const auto offer = call.db.Find<Offer>(
      R"(select o.* from offer o join trade t on t.id = o.trade
         where t.id = ?1 and o.status = 'running' and ?2 in (o.user, t.user) and ?3 in (o.user, t.user))",
      {trade, collector, user});
  if (!offer) return {};
  if (player.is_null())
    return offer->turn == user ? QStringList{"It's up to you, {you}. Tap ACCEPT if you like it!",
                                             "Your turn, {you}. Take your time."}
                               : QStringList();
  const auto includesPlayer = [&](const QString& cards) {
    return call.db.Number(
        R"(select count(*) from json_each(?) left join copy c on c.id = value
             join design d on d.card_meta_id = coalesce(c.card_meta_id, value || '')
           where player_global_id = ?)",
        {cards, Number(player, "id")});
  };
  const bool isBidder = offer->user == collector;
  const QString name = Text(player, "name");
  if (includesPlayer(isBidder ? offer->takes : offer->gives)) return {name + "? I'd love to have him!"};
  if (includesPlayer(isBidder ? offer->gives : offer->takes))
    return {name + "? He's yours if we make a deal."};
  return {};
}

// Returns whether a collector's message offers a card, rather than asks for one.
bool IsOffer(const QString& message) {
  return message.contains(QRegularExpression("Could you use|Do you need|I can spare|extra"));
}

// Returns a suitable reply to a user's message, based on the player or the keywords that it mentions.
// `previous` is the collector's last message to the user, which may have been a question about a player.
QString ReplyTo(ServerCall& call, qint64 collector, const ChatModel& message, const Json& row,
                const ChatModel& previous = {}) {
  const QString& text = message.message;
  const Json player = PlayerIn(call, text, collector, previous.message);
  const bool isOnTopic = !message.tradeChat && !PlayerIn(call, previous.message, collector).is_null() &&
                         (player.is_null() || previous.message.contains(Text(player, "name")));
  // the collector's message that the user refers to, or empty if the user has changed the subject
  const QString topic = isOnTopic ? previous.message : QString();
  const bool isAnswer = topic.endsWith('?'), isSpare = IsOffer(topic);
  const Answer answer = AnswerIn(text, isSpare);
  // Half the message's ID and the collector's ID select the reply. The message's ID alone wouldn't do: it
  // often grows by the same even number, so that some replies would never be used.
  const qint64 first = Number(row, "id") / 2 + collector;
  const auto oneOf = [&](const QStringList& replies) {
    QString reply;
    for (qint64 i = first; reply.isEmpty() && i < first + replies.size(); ++i)
      reply = FillIn(call, replies[i % replies.size()], collector, Number(row, "sender"), topic);
    return reply;
  };
  const auto has = [&](const char* words) {
    return text.contains(
        QRegularExpression(QString("\\b(%1)\\b").arg(words), QRegularExpression::CaseInsensitiveOption));
  };
  const bool asksForTerms = answer == Answer::Terms && isOnTopic && (isAnswer || text.contains('?'));
  if (asksForTerms && isSpare) {
    const QString terms = oneOf(
        {"I'd love {card} for him. Send me an offer!", "Got {card}? Throw him in, and send me an offer!"});
    if (!terms.isEmpty()) return terms;
  }
  if (asksForTerms || (isAnswer && answer == Answer::Yes)) {
    const QString proposal = oneOf({"I can spare {spare}. Send me an offer!",
                                    "I've got an extra {spare}. Just send me an offer, {you}."});
    return proposal.isEmpty() ? "Send me an offer, and I'll take a look!" : proposal;
  }
  if (answer == Answer::No && (isAnswer || topic.contains("me an offer")))
    return oneOf({"No problem, {you}. Thanks anyway!", "Fair enough. I had to ask!"});
  // AnswerMessages() recognizes these replies.
  static const QStringList noRush = {"Take your time, {you}. I'm around.", "No rush, {you}. Let me know!"};
  if (isOnTopic && answer == Answer::Maybe) return oneOf(noRush);
  if (message.tradeChat) {
    const QStringList replies =
        RepliesAboutTrade(call, message.tradeId, collector, Number(row, "sender"), player);
    if (!replies.isEmpty()) return oneOf(replies);
  }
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
  if (answer == Answer::No && has("^(?:no|nope|nah|never mind)(?! way)") && !text.contains('?'))
    return oneOf({"Fair enough, {you}.", "Fair enough!"});
  if (has("thanks|thank you|thx")) return oneOf({"You're welcome!", "Anytime, {you}."});
  if (has("sent|made you an offer")) return oneOf({"Thanks, {you}! I'll take a look.", "I'm on it, {you}!"});
  if (has("bye|see you|good night")) return oneOf({"See you on the court!", "Later, {you}!"});
  if (has("hi|hello|hey|good morning|good evening|how are you|what.s up"))
    return oneOf({"Hi {you}! How's your collection coming along?", "Hey {you}! Good to hear from you."});
  if (has("good luck")) return oneOf({"You too, {you}!", "May the best team win, {you}!"});
  if (has("win|wins|luck|points|captain|line-?up"))
    return oneOf(
        {"Ask me again after the games, {you}.", "It all comes down to your captain. Mine's on fire!"});
  // Any other short message soon after a question is probably an answer, too, unless it is about the games.
  if (isAnswer && answer == Answer::None && text.count(' ') < 5 && !text.contains('?') &&
      Number(row, "time") < previous.Time + kSecondsPerDay &&
      !has("games?|team|season|contest|player|pulled|great|nice|cool|what a|you"))
    return oneOf(noRush);
  if (has("trade|swap|card|cards"))
    return oneOf({"I can trade {spare}, and I'd love to have {card}. Interested?",
                  "I'd trade {spare} for {card} any day.", "I'm always up for a trade. Send me an offer!"});
  if (text.contains('?')) return oneOf({"Good question. Ask me after the next game!", "Honestly? No idea."});
  if (answer == Answer::Yes) return oneOf({"Sounds good, {you}.", "Sounds good!"});
  return oneOf({"Ha, same here. By the way, would you trade {card}?", "I hear you. What a season!",
                "True. Let me know if you can spare {card}."});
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
    SendAsCollector(call, collector, Number(row, "time") + kAnswerTime, {}, user,
                    ReplyTo(call, collector, message, row, ReadMessage(previous)),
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
    const ChatModel message = ReadMessage(Text(row, "text"));
    SendAsCollector(call, collector, Number(row, "time") + kAnswerTime, channel, 0,
                    ReplyTo(call, collector, message, row));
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
  SendAsCollector(call, collector, call.now, forum.channel, 0,
                  NextMessage(call, forum.posts, collector, forum.channel));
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
           and not exists (select 1 from block where user = ?1 and other = id or user = id and other = ?1)
         order by id in (select user from follow where other = ?1) desc, shuffled(id + ?1) limit 1)",
      {user, call.now - 21 * kSecondsPerDay});
  if (!collector) return;
  const QString words = NextMessage(call, kOpenings, collector, {}, user);
  if (words.isEmpty()) return;
  SendAsCollector(call, collector, call.now, {}, user, words);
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
    user ? ContactUser(call, user) : PostInForum(call);
    call.db.Run("update small_talk set due = ? where player = ?",
                {call.now + (user ? kChatPause : kForumPause), user});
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
    SendAsCollector(call, Number(rival, "user"), call.now, contest, 0, greetings[next++ % greetings.size()]);
}

void AddSmallTalk(Calls& calls) {
  calls.db.CreateTables("create table if not exists small_talk (player integer primary key, due integer)");
  for (const auto task : {AnswerMessages, AnswerRivals, FollowBack, StartConversations})
    calls.AddScheduledTask(task);
}
