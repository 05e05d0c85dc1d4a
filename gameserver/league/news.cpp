#include "gameserver/league/news.h"

#include <QDateTime>
#include <QLocale>
#include <QXmlStreamWriter>

#include "engine/dice.h"
#include "gameserver/league/schedule.h"
#include "gameserver/league/stories.h"

namespace {

constexpr qint64 kHalfDay = kSecondsPerDay / 2;
constexpr int kArticlesPerPage = 10, kPages = 5;

constexpr char kNewspaperName[] = "The Full Court Press";
constexpr const char* kSections[] = {"Games", "Teams", "Players", "Cards", "League", "Collectors"};
constexpr const char* kAuthors[] = {"Ida Buzzer", "Otto Rebound", "Carla Baseline", "Pete Overtime"};

// Copies a story into the article and replaces placeholders such as {star} with their values.
void FillInStory(Article& article, const Story& story, const QList<std::pair<const char*, QString>>& names) {
  article.headline = story.headline;
  article.text = story.text;
  for (const auto& [name, value] : names)
    for (QString* text : {&article.headline, &article.text}) text->replace('{' + QString(name) + '}', value);
}

Json TeamInNews(Database& db, int id) { return db.Row("select city, name from team where id = ?", {id}); }

// Returns one of a team's players, ranked by skill. The best player has a `rank` of 0.
Json Star(Database& db, int team, int rank) {
  return db.Row(
      R"(select id, first || ' ' || last as name, last from player where team = ?
         order by skill desc, id limit 1 offset ?)",
      {team, rank});
}

template <size_t count, class Kind>
const Kind& PickInTurn(const Kind (&stories)[count], qint64 number) {
  return stories[size_t(number) % count];
}

// Writes a story about the game from last evening that fits it best.
void WriteGameStory(Database& db, Article& article, qint64 round) {
  const GameStory& story = PickInTurn(kGameStories, round);
  const auto misfit = [&](const Game& game) {
    return qAbs(game.Margin() - qBound(story.minMargin, game.Margin(), story.maxMargin));
  };
  const Game game = std::ranges::min(GamesOn(db, round - 1), {}, misfit);
  article.team = game.Winner();
  article.rival = game.Loser();
  article.score = QString("%1–%2").arg(game.PointsOf(article.team)).arg(game.PointsOf(article.rival));
  const Roster winners(db, article.team);
  article.player = winners.TopScorer(game);
  article.rivalPlayer = Roster(db, article.rival).TopScorer(game);
  const Json star =
      db.Row("select first || ' ' || last as name, last from player where id = ?", {article.player});
  FillInStory(article, story,
              {{"Winners", Text(TeamInNews(db, article.team), "name")},
               {"Losers", Text(TeamInNews(db, article.rival), "name")},
               {"home", Text(TeamInNews(db, game.home), "city")},
               {"away", Text(TeamInNews(db, game.away), "city")},
               {"star", Text(star, "name")},
               {"last", Text(star, "last")},
               {"points", QString::number(winners.Points(game)[article.player])}});
}

void WriteCardStory(Database& db, Article& article, qint64 round) {
  const Json groups = db.Rows(R"(
    select g._id, group_name, collection_name, group_cards_count from grp g join collection c on c._id = collection_id
    where album_id = (select _id from album order by album_name desc limit 1)
      and group_name not in (select city || ' ' || name from team)
    order by ord)");
  const Json& group = groups[size_t(round) % groups.size()];
  article.group = Text(group, "_id");
  const Json best = db.Row(
      R"(select player_global_id as player, card_name, team_id, city from design join team on id = team_id
         where group_id = ? order by power_rank desc limit 1)",
      {article.group});
  article.team = int(Number(best, "team_id"));
  article.player = int(Number(best, "player"));
  FillInStory(article, PickInTurn(kCardStories, round),
              {{"group", Text(group, "group_name")},
               {"collection", Text(group, "collection_name")},
               {"count", Text(group, "group_cards_count")},
               {"player", Text(best, "card_name")},
               {"city", Text(best, "city")}});
}

void WritePlayerStory(Database& db, Article& article, qint64 round) {
  article.team = int(round * 3 % db.Number("select count(*) from team")) + 1;
  const Json team = TeamInNews(db, article.team), player = Star(db, article.team, int(round % 5));
  article.player = int(Number(player, "id"));
  FillInStory(article, PickInTurn(kPlayerStories, round),
              {{"player", Text(player, "name")},
               {"last", Text(player, "last")},
               {"Team", Text(team, "name")},
               {"city", Text(team, "city")}});
}

QList<Article> LatestArticles(ServerCall& call) {
  QList<Article> articles;
  const qint64 newest = call.now / kHalfDay;
  for (qint64 number = newest; number > qMax<qint64>(0, newest - kArticlesPerPage * kPages); --number)
    articles << GenerateArticle(call.db, number);
  return articles;
}

bool ContainsAll(const Article& article, const QStringList& words) {
  const QString text = article.headline + ' ' + article.text + ' ' + kSections[article.kind];
  return std::ranges::all_of(words,
                             [&](const QString& word) { return text.contains(word, Qt::CaseInsensitive); });
}

QDateTime TimeOf(const Article& article) { return QDateTime::fromSecsSinceEpoch(article.time); }

QString UrlOf(const char* pattern, const Article& article) { return QString(pattern).arg(article.number); }
QString PictureOf(const Article& article) { return UrlOf("{server}/pictures/news_%1.png", article); }
QString PageOf(const Article& article) { return UrlOf("{server}/news/%1", article); }
const char* AuthorOf(const Article& article) { return PickInTurn(kAuthors, article.number); }

QByteArray FeedXml(const QList<Article>& articles) {
  QByteArray feed;
  QXmlStreamWriter xml(&feed);
  xml.writeStartDocument();
  xml.writeStartElement("rss");
  xml.writeAttribute("version", "2.0");
  xml.writeAttribute("xmlns:dc", "http://purl.org/dc/elements/1.1/");
  xml.writeStartElement("channel");
  xml.writeTextElement("title", kNewspaperName);
  xml.writeTextElement("link", "{server}/feed");
  xml.writeTextElement("description", "All the news from the ZKL, on and off the court");
  for (const Article& article : articles) {
    xml.writeStartElement("item");
    xml.writeTextElement("title", article.headline);
    xml.writeTextElement("link", PageOf(article));
    xml.writeTextElement("guid", PageOf(article));
    xml.writeTextElement("category", kSections[article.kind]);
    xml.writeTextElement("dc:creator", AuthorOf(article));
    xml.writeTextElement("pubDate",
                         QLocale::c().toString(TimeOf(article).toUTC(), "ddd, dd MMM yyyy hh:mm +0000"));
    xml.writeTextElement(
        "description", "<img src=\"" + PictureOf(article) + "\"><p>" + article.text.toHtmlEscaped() + "</p>");
    xml.writeEndElement();
  }
  xml.writeEndDocument();
  return feed;
}

QByteArray ArticleHtml(const Article& article) {
  return QString(R"(<!DOCTYPE html><html lang="en"><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>%1</title><style>
body { max-width: 42em; margin: 0 auto; padding: 1em; background: #0b1020; color: #dfe6ff; font: 1.1em/1.6 Roboto, sans-serif }
header { border-bottom: 4px double #2c3a66; text-align: center; font: bold 2em "Bebas Neue", sans-serif }
h1 { margin: 0.2em 0; color: white; font: bold 2.8em/1 "Bebas Neue", sans-serif }
img { width: 100%; border-radius: 12px } b { color: #f99d30 } small { color: #8fa0cc }
</style></head><body><header>%2</header><p><b>%3</b></p><h1>%1</h1><p><small>%4, %5</small></p>
<img src="%6" alt=""><p>%7</p></body></html>)")
      .arg(article.headline.toHtmlEscaped(), kNewspaperName, kSections[article.kind], AuthorOf(article),
           QLocale::c().toString(TimeOf(article), "ddd, dd MMM yyyy"), PictureOf(article),
           article.text.toHtmlEscaped())
      .toUtf8();
}

}  // namespace

// Every other article is about a game. The rest rotate through the remaining topics.
Article GenerateArticle(Database& db, qint64 number) {
  Article article{.number = number, .time = number * kHalfDay - Dice{quint64(number)}.Roll(5400)};
  const qint64 round = number / 2, turn = round / 5;
  article.kind = Article::Kind(number % 2 ? 1 + round % 5 : 0);
  switch (article.kind) {
    case Article::Game:
      WriteGameStory(db, article, round);
      break;
    case Article::AboutTeam:
      article.team = int(turn % qint64(std::size(kTeamStories))) + 1;
      article.player = int(Number(Star(db, article.team, 0), "id"));
      FillInStory(article, PickInTurn(kTeamStories, turn), {});
      break;
    case Article::AboutPlayer:
      WritePlayerStory(db, article, turn);
      break;
    case Article::AboutCards:
      WriteCardStory(db, article, turn);
      break;
    case Article::AboutLeague:
      FillInStory(article, PickInTurn(kLeagueStories, turn), {});
      break;
    case Article::AboutCollectors:
      FillInStory(article, PickInTurn(kCollectorStories, turn), {});
      break;
  }
  return article;
}

void AddNews(Calls& calls) {
  calls.Get(
      "/feed",
      [](ServerCall& call) {
        QList<Article> articles = LatestArticles(call);
        const QStringList words = call.Query("s").split(' ', Qt::SkipEmptyParts);
        articles.removeIf([&](const Article& article) { return !ContainsAll(article, words); });
        const int page = qBound(1, call.Query("paged").toInt(), kPages + 1);
        return Reply::File(FeedXml(articles.mid((page - 1) * kArticlesPerPage, kArticlesPerPage)),
                           "text/xml; charset=utf-8");
      },
      Auth::None);
  calls.Get(
      "/news/:id",
      [](ServerCall& call) {
        const qint64 number = call.PathParameter("id").toLongLong();
        if (number <= 0 || number > call.now / kHalfDay) Refuse("Article not found.", 404);
        return Reply::File(ArticleHtml(GenerateArticle(call.db, number)), "text/html; charset=utf-8");
      },
      Auth::None);
}
