#include "gameserver/chat_answers.h"

#include <optional>
#include <set>

#include "gameserver/chat_topics.h"
#include "gameserver/league/schedule.h"
#include "gameserver/trading.h"

namespace {

// Finds swaps of two cards that are worth the same to a collector (see ValueInBaseCards), who therefore
// accepts them. A message names only the players, so both users could choose among several of their cards:
// `mine` is the collector's best one, and `yours` the user's cheapest. In forums, where anybody can answer,
// `yours` is a base card of a player on the collector's wishlist. Collectors only swap cards that they have
// twice, or the one that they've just said they'd hate to lose (see kTopics).
constexpr char kSwap[] = R"(
  with free as (
    select user, player_global_id as player, card_name, multiplier, count(*) as copies
    from copy join design using (card_meta_id)
    where user in (?1, nullif(?3, 0)) and locked_under is null and not vault group by user, card_meta_id),
  spare as (
    select player, card_name as name, max(multiplier) as value from free where user = ?1
    group by player having max(copies) > 1 or instr(?4, card_name || '? I''d hate')),
  wanted as (
    select * from (
      select player, card_name as name, min(multiplier) as value from free where user = ?3 group by player
      union all select distinct player_global_id, card_name, 1 from wish join design using (card_meta_id)
      where user = ?1 and ?3 = 0)
    where player not in (
      select player_global_id from copy join design using (card_meta_id) where user = ?1)),
  swap as (
    select spare.name as mine, wanted.name as yours, spare.player as offered, wanted.player
    from spare join wanted using (value))
  select mine, yours from swap
  where (instr(?4, mine) or not exists (select 1 from spare where instr(?4, name)))
    and (instr(?4, yours) or not exists (select 1 from wanted where instr(?4, name)))
  order by offered in (select player from free where user = ?3),
    player in (select player_global_id from wish join design using (card_meta_id) where user = ?1) desc,
    (offered * 31 + player * 17) * (?1 + ?2) % 10007 limit 1)";

// The placeholders in messages, and queries with a column of that name for their values. ?1 is the collector,
// ?2 the time, ?3 the user, ?4 the collector's message that they are talking about, and ?5 the player.
constexpr std::pair<const char*, const char*> kFacts[] = {
    {"you", "select nick_name as you from user where id = ?3"},
    {"me", "select nick_name as me from user where id = ?1"},
    {"him", "select first || ' ' || last as him from player where id = ?5"},
    {"club", "select t.name as club from player p join team t on t.id = team where p.id = ?5"},
    {"mine", kSwap},
    {"yours", kSwap},
    {"best",
     R"(select card_name as best from copy join design using (card_meta_id)
        where user = ?1 and locked_under is not 'auction'
        order by multiplier desc, power_rank desc, copy.id limit 1)"},
    {"count", "select nullif(count(*), 0) as count from copy where user = ?1"},
    {"level", "select level from user where id = ?1"},
    // Prefers a player whom the user doesn't have.
    {"spare",
     R"(select card_name as spare from copy join design using (card_meta_id)
        where user = ?1 and locked_under is null and not vault group by card_meta_id having count(*) > 1
        order by player_global_id in (
            select player_global_id from copy join design using (card_meta_id) where user = ?3),
          card_meta_id * (?1 + ?2) % 10007 limit 1)"},
    {"wish",
     R"(select card_name as wish from wish join design using (card_meta_id) where user = ?1
          and player_global_id not in (
            select player_global_id from copy join design using (card_meta_id) where user = ?1)
        order by card_meta_id * (?1 + ?2) % 10007 limit 1)"},
    // Prefers a player whom nobody has asked for lately, then one on the collector's wishlist, then one whose
    // card the user has twice.
    {"card",
     R"(select card_name as card from copy join design using (card_meta_id)
        where user = ?3 and locked_under is null and not vault and player_global_id not in (
          select player_global_id from copy join design using (card_meta_id) where user = ?1)
        group by player_global_id
        order by instr((select group_concat(text) from message
                        where channel = '' and recipient = ?3 and time > ?2 - 30 * 86400), card_name) > 0,
          player_global_id in (
            select player_global_id from wish join design using (card_meta_id) where user = ?1) desc,
          count(*) > 1 desc, player_global_id * (?1 + ?2) % 10007 limit 1)"},
    {"sale",
     R"(select card_name as sale from auction a join copy c on c.id = copy join design using (card_meta_id)
        where a.user = ?1 and status = 'running' and ?2 >= a.created and ?2 < expires
        order by a.id desc limit 1)"},
    {"auction",
     R"(select card_name as auction from auction a join copy c on c.id = copy join design using (card_meta_id)
        where a.user <> ?1 and status = 'running' and ?2 >= a.created and ?2 < expires
        order by a.id desc limit 1)"},
    {"team", "select name as team from user u join team t on t.id = team_id where u.id = ?1"},
    {"city", "select city from user u join team t on t.id = team_id where u.id = ?1"},
};

QString PlayerName(ServerCall& call, qint64 player) {
  return call.db.Text("select first || ' ' || last from player where id = ?", {player});
}

// Returns the values of the placeholders for the last evening with games.
QMap<QString, QString> LastEvening(ServerCall& call, const ChatContext& context) {
  const qint64 time = call.now - kTipOff;
  // While the next games are being played, a post about the last ones would seem to be about them.
  if (!context.user && time % kSecondsPerDay < kEveningLength) return {};
  const auto nameOf = [&](int team) { return call.db.Text("select name from team where id = ?", {team}); };
  const qint64 favorite = call.db.Number("select team_id from user where id = ?", {context.collector}),
               named =
                   call.db.Number("select id from team where instr(lower(?), lower(name))", {context.text});
  QMap<QString, QString> values;
  int mostPoints = 0;
  for (const Game& game : GamesOn(call.db, (time - kEveningLength) / kSecondsPerDay)) {
    for (const int team : {game.home, game.away}) {
      if (team == (named ? named : favorite)) {
        values["score"] = QString("%1–%2").arg(game.PointsOf(game.Winner())).arg(game.PointsOf(game.Loser()));
        if (named) {
          values["winner"] = nameOf(game.Winner());
          values["loser"] = nameOf(game.Loser());
        } else {
          const bool hasWon = game.Winner() == team;
          values[hasWon ? "beaten" : "victor"] = nameOf(hasWon ? game.Loser() : game.Winner());
        }
      }
      const Roster roster(call.db, team);
      const int star = roster.TopScorer(game), points = roster.Points(game)[star];
      if (points <= mostPoints) continue;
      mostPoints = points;
      values["points"] = QString::number(points);
      values["star"] = PlayerName(call, star);
    }
  }
  return values;
}

// Returns whether a text contains whole words that match a regular expression, ignoring case.
bool Matches(const QString& text, const QString& words) {
  return words.isEmpty() || text.contains(QRegularExpression("(?<!\\w)(?:" + words + ")(?!\\w)",
                                                             QRegularExpression::CaseInsensitiveOption));
}

// Returns a message with "u" and "ur" spelled out, and "cannot" and "do not" contracted, because the phrases
// in this file and in chat_topics.h are written that way.
QString WordsOf(const ChatModel& message) {
  static const std::pair<QRegularExpression, QString> forms[] = {
      {QRegularExpression("(?i)\\bu\\b"), "you"},
      {QRegularExpression("(?i)\\bur\\b"), "your"},
      {QRegularExpression("(?i)\\b(can) ?not\\b"), "\\1't"},
      {QRegularExpression("(?i)\\b(do|did) not\\b"), "\\1n't"},
      {QRegularExpression("(?i)\\b(w)ill not\\b"), "\\1on't"}};
  QString text = message.message;
  for (const auto& [form, usual] : forms) text.replace(form, usual);
  return text;
}

// The user's reaction to the collector's last message. `Terms` asks what the collector would give or take for
// a card.
enum class Reaction { None, Maybe, Yes, Terms, No };

// Phrases in answers to a question about a player's card. Their meaning can depend on whether the collector
// wants the card or has one to spare: "I need him" is a no to the former, but a yes to the latter.
// Lookarounds exclude phrases that mean something else, such as "see you later".
struct Phrases {
  Reaction ifWanted, ifSpare;
  const char* words;
};
constexpr Phrases kPhrases[] = {
    {Reaction::Maybe, Reaction::Maybe,
     R"((?:(?:yes|yeah|sure|ok|okay|well)\W+(?:but )?)?(?:let me|i.?ll|have to|need to|got to|gotta) )"
     R"((?:think|check|see|look|ask|get back)|(?:let.?s|we.?ll) see|)"
     R"((?:one|just a|give me an?) (?:sec|second|min|minute|moment|hour|day|bit|few)|)"
     R"((?:maybe|perhaps|possibly)(?!\W.+\?)|not sure|not yet|no idea|don.?t know|dunno|idk|ask me|)"
     R"(give me until|(?:hold|hang) on(?! to)|depends(?! on (?:what|who))|(?<!you )later|hm+|🤔|🤷|)"
     R"(don.?t worry|i.?ll (?:send|make) you)"},
    {Reaction::Yes, Reaction::Yes,
     R"(yes+|yea|yeah|yep|yup|ya|sure|ok|okay|k|kk|deal|you bet|totally|al?l ?right|gladly|happy to|can do|)"
     R"((?:of course|absolutely|definitely)(?! not)|(?:no|not a) problem|no worries|(?:don.?t see )?why not|)"
     R"(don.?t mind|sounds good|works for me|i.?m in(?! \w)|will do|go ahead|let.?s|i.?d (?:love|take)|)"
     R"(can have|take him|yours|available|right price|interested|can.?t wait|)"
     R"((?<!he.s )(?:fine|great|cool|perfect|awesome)(?! \w)|👍|👌|✅|🤝)"},
    {Reaction::Terms, Reaction::Terms,
     R"(what (?:for|would (?:you|i)|can (?:you|i)|have you|do you (?:have|want|need|offer)|you)|for whom?|)"
     R"(what(?:.?s| is) (?:he worth|in it)|who (?:would i|can i|have you|do you have)|)"
     R"(how (?:much|many)(?! \w+ did)|)"
     R"(which one|in (?:return|exchange)|got any|cost you|give me|)"
     "(?:send|make) me (?:an|the|your) offer|you offer(?:ing)?|your price|only if|throw in"},
    {Reaction::No, Reaction::No, "(?:need|want) him myself"},
    {Reaction::No, Reaction::Yes,
     "(?:need|want|use|love|missing|looking for|only have|don.?t have) (?:him|one)"},
    {Reaction::Yes, Reaction::No,
     R"((?:have|got) (?:him|(?:two|three|enough|plenty))"
     R"((?! (?!(?:of|already|copies|cards(?! for)|to spare|now)\b)\w)))"},
    {Reaction::No, Reaction::No,
     R"(no|nope|nah|not|never|don.?t|can.?t|won.?t|keep|keeping|already|favorite(?!.*\?)|pass|)"
     R"(sorry(?! for| about)|i.?m (?:good|all set)|hands off|forget it|(?:hold|hang) on to|staying|)"
     R"(stop|quit|leave me|alone|sold|gave him|too (?:much|expensive)|)"
     R"(untouchable|dead body|unfortunately|👎|❌)"}};

// Classifies a message by the first phrase that it contains.
Reaction ReactionIn(const QString& text, bool isSpare) {
  static const QRegularExpression regex = [] {
    QStringList groups;
    for (const Phrases& row : kPhrases) groups << '(' + QString(row.words) + ')';
    return QRegularExpression("(?<!\\w)(?:" + groups.join('|') + ")(?!\\w)",
                              QRegularExpression::CaseInsensitiveOption);
  }();
  const QRegularExpressionMatch match = regex.match(text);
  if (!match.hasMatch()) return Reaction::None;
  const Phrases& found = kPhrases[match.lastCapturedIndex() - 1];
  return isSpare ? found.ifSpare : found.ifWanted;
}

// Returns the ID of the player named in a message, or 0. If several players have the same last name, prefers
// the one named in the previous message, then one whose card `owner` has, then one whose card `other` has.
qint64 PlayerIn(ServerCall& call, const QString& text, const QString& previous = {}, qint64 owner = 0,
                qint64 other = 0) {
  return call.db.Number(
      R"(select id from player where instr(lower(?1), lower(last))
         order by instr(lower(?1), lower(first || ' ' || last)) > 0 desc,
           instr(?2, first || ' ' || last) > 0 desc,
           (select max(user = ?3) from copy join design using (card_meta_id)
            where player_global_id = player.id and user in (?3, ?4)) desc limit 1)",
      {text, previous, owner, other});
}

// Users often leave out the question mark.
bool IsQuestion(const QString& text) {
  return text.contains('?') ||
         Matches(text, R"(^(?:(?:hi|hey|hello|yo|so+|and|but|ok|well)\W+)?(?:)"
                       R"((?:who|wh?at(?! an?\b)|which|when|where|why|how|any)(?:.?s)?|)"
                       R"((?:do|does|did|are|am|is|can|could|would|will|have) (?:you|i|we|they|it)))");
}

// Returns whether a collector's message offers a card, rather than asks for one.
bool IsOffer(const QString& message) {
  return message.contains(QRegularExpression("Could you use|Do you need|I can spare|extra|great offer"));
}

// Adds what the message says about the collector's last one.
void AddReaction(std::set<If>& conditions, const ChatContext& context, bool isRecent) {
  const bool isAnswer = context.previous.endsWith('?'), isOffer = IsOffer(context.previous),
             isQuestion = conditions.contains(If::Question);
  switch (ReactionIn(context.text, isOffer)) {
    case Reaction::None:
      // Soon after a question, any short message is probably an answer.
      if (isAnswer && isRecent && !isQuestion && context.text.count(' ') < 5)
        conditions.insert(If::MayHesitate);
      break;
    case Reaction::Maybe:
      conditions.insert(If::Hesitates);
      break;
    case Reaction::Yes:
      if (isAnswer) conditions.insert(If::IsInterested);
      if (isAnswer && isOffer && isQuestion) conditions.insert(If::AsksForPrice);
      break;
    case Reaction::Terms:
      if (!isAnswer && !isQuestion) break;
      conditions.insert(If::IsInterested);
      if (isOffer) conditions.insert(If::AsksForPrice);
      break;
    case Reaction::No:
      if (!isQuestion && (isAnswer || context.previous.contains("offer"))) conditions.insert(If::Declines);
  }
}

// Adds what the player whom the message is about means to the collector.
void AddPlayer(ServerCall& call, std::set<If>& conditions, const ChatContext& context) {
  const Json found = call.db.Row(
      R"(select count(*) as owned, max(copies) as copies,
           exists (select 1 from wish join design using (card_meta_id)
                   where user = ?1 and player_global_id = ?2) as wished
         from (select count(*) filter (where locked_under is null and not vault) as copies
               from copy join design using (card_meta_id)
               where user = ?1 and player_global_id = ?2 group by card_meta_id))",
      {context.collector, context.player});
  conditions.insert(Number(found, "owned") ? If::HeIsOwned : If::HeIsMissing);
  if (Number(found, "copies") > 1) conditions.insert(If::HeIsSpare);
  if (Number(found, "wished") && !Number(found, "owned")) conditions.insert(If::HeIsWished);
}

// Adds whose turn it is in a trade, and who gets the player's card.
void AddTrade(ServerCall& call, std::set<If>& conditions, const ChatContext& context, const QString& trade) {
  const auto offer = call.db.Find<Offer>(
      R"(select o.* from offer o join trade t on t.id = o.trade
         where t.id = ?1 and o.status = 'running' and ?2 in (o.user, t.user) and ?3 in (o.user, t.user))",
      {trade, context.collector, context.user});
  if (!offer) return;
  if (offer->turn == context.user) conditions.insert(If::UsersTurn);
  const auto includesPlayer = [&](const CardIdList& cards) {
    return call.db.Number(
        R"(select count(*) from json_each(?) left join copy c on c.id = value
             join design d on d.card_meta_id = coalesce(c.card_meta_id, value || '')
           where player_global_id = ?)",
        {cards, context.player});
  };
  const bool isBidder = offer->user == context.collector;
  if (includesPlayer(isBidder ? offer->takes : offer->gives)) conditions.insert(If::TradeBringsHim);
  if (includesPlayer(isBidder ? offer->gives : offer->takes)) conditions.insert(If::TradeCostsHim);
}

// Returns whether the trade with the ID `trade` was successful. If `trade` is empty, returns whether the
// message's sender and recipient have made any trade after `since`.
bool HaveTraded(ServerCall& call, const Json& message, const QString& trade, qint64 since) {
  return call.db.Number(
      R"(select exists (select 1 from offer o join trade t on t.id = o.trade
           where o.status = 'successful' and ?1 in (o.user, t.user) and ?2 in (o.user, t.user)
             and (t.id = ?3 or ?3 = '' and o.updated > ?4)))",
      {Number(message, "recipient"), Number(message, "sender"), trade, since});
}

}  // namespace

ChatModel ReadMessage(const QString& text) {
  return FromJson<ChatModel>(text.toUtf8()).value_or(ChatModel());
}

QString FillIn(ServerCall& call, QString words, const ChatContext& context) {
  static const QRegularExpression placeholder(R"(\{(\w+)\})");
  std::optional<QMap<QString, QString>> games;
  const auto valueOf = [&](const QString& name) {
    for (const auto& [fact, query] : kFacts)
      if (name == fact)
        return Text(
            call.db.Row(query, {context.collector, call.now, context.user, context.previous, context.player}),
            fact);
    if (!games) games = LastEvening(call, context);
    return games->value(name);
  };
  QRegularExpressionMatch match;
  for (qsizetype from = 0; (match = placeholder.match(words, from)).hasMatch();) {
    const QString value = valueOf(match.captured(1));
    if (value.isEmpty()) return {};
    words.replace(match.capturedStart(), match.capturedLength(), value);
    from = match.capturedStart() + value.size();
  }
  return words;
}

QString AnswerTo(ServerCall& call, qint64 collector, const Json& row, const ChatModel& previous) {
  const ChatModel message = ReadMessage(Text(row, "text"));
  ChatContext context{.collector = collector, .user = Number(row, "sender"), .text = WordsOf(message)};
  qint64 owner = collector, other = context.user;
  if (Matches(context.text, kOffersHim)) std::swap(owner, other);
  context.player = PlayerIn(call, context.text, previous.message, owner, other);
  const qint64 previousPlayer = message.tradeChat ? 0 : PlayerIn(call, previous.message);
  const bool isOnTopic =
      previousPlayer && (!context.player || previous.message.contains(PlayerName(call, context.player)));
  if (isOnTopic) context.previous = previous.message;
  if (isOnTopic && Matches(context.text, "he|him|his|he.?s|who.?s that")) context.player = previousPlayer;

  std::set<If> conditions = {If::Always, IsQuestion(context.text) ? If::Question : If::Statement};
  // In contest chats, messages have no recipient, so they aren't about an offer or a trade.
  const std::vector<Offer> openOffers = call.db.All<Offer>(
      R"(select o.* from offer o join trade t on t.id = o.trade
         where o.status = 'running' and turn = ?1 and ?2 in (o.user, t.user) and (?3 = '' or t.id = ?3))",
      {Number(row, "recipient"), context.user, message.tradeId});
  for (const Offer& offer : openOffers)
    conditions.insert(LastWordOn(call, offer).isInDoubt ? If::OfferIsInDoubt : If::OfferIsOpen);
  if (isOnTopic) AddReaction(conditions, context, Number(row, "time") < previous.Time + kSecondsPerDay);
  if (HaveTraded(call, row, message.tradeId, qMax(previous.Time, Number(row, "time") - 3600)))
    conditions.insert(If::HaveTraded);
  if (context.player) AddPlayer(call, conditions, context);
  if (message.tradeChat) AddTrade(call, conditions, context, message.tradeId);
  for (const Topic& topic : kTopics) {
    if (!conditions.contains(topic.condition) || !Matches(context.text, topic.words)) continue;
    // Half the message's ID and the collector's ID select the answer. The message's ID alone wouldn't do: it
    // often grows by the same even number, so that some answers would never be used.
    for (qint64 i = 0; i < topic.answers.size(); ++i) {
      const QString answer = FillIn(
          call, topic.answers[(Number(row, "id") / 2 + collector + i) % topic.answers.size()], context);
      if (!answer.isEmpty()) return answer;
    }
  }
  return {};
}

LastWord LastWordOn(ServerCall& call, const Offer& offer) {
  LastWord last = {offer.updated, false};
  for (const Json& row : call.db.Rows(
           R"(select m.text, time from message m join trade t on t.id = ?1
                where channel = '' and time >= ?2 and sender in (?4, t.user) and sender <> ?3
                  and recipient in (select turn from offer where trade = t.id)
                  and m.text ->> 'tradeId' in ('', t.id || '') order by m.id)",
           {offer.trade, offer.updated, offer.turn, offer.user})) {
    const QString words = WordsOf(ReadMessage(Text(row, "text")));
    last = {Number(row, "time"), Matches(words, kDoubts) || (last.isInDoubt && !Matches(words, kConfirms))};
  }
  return last;
}
