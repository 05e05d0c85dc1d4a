#include <QDesktopServices>

#include "api/app_config.h"
#include "engine/web.h"
#include "gameserver/league/news.h"
#include "gameserver/league/stories.h"
#include "shell/busy_indicator.h"
#include "shell/ui/remote_image_behaviour.h"
#include "social/news/rss_parser.h"
#include "tests/api_client.h"
#include "tests/phone.h"
#include "tests/time_zone.h"

// Records the URL that the app opens in the browser.
class Browser : public QObject {
  Q_OBJECT
 public:
  Browser() { QDesktopServices::setUrlHandler("http", this, "Open"); }
  ~Browser() override { QDesktopServices::unsetUrlHandler("http"); }
  Q_INVOKABLE void Open(const QUrl& url) { opened = url.toString(); }
  QString opened;
};

// Scrolls through four pages, searches, and opens an article in the browser. Also tests network errors, a
// search without results, and leaving the search.
TEST(NewsScreen, UsersCanBrowseArticles) {
  const TimeZone zone("JST-9");  // 9 hours ahead of UTC, so the latest article is from the next day
  Phone phone;
  Browser browser;
  QStringList headlines, aboutOtters;  // newest first
  QString firstWords;
  phone.Server().WithDatabase([&](Database& db) {
    for (int age = 0; age < 40; ++age) {
      const Article article = GenerateArticle(db, db.Number("select now()") / (kSecondsPerDay / 2) - age);
      headlines << article.headline;
      if (!age) firstWords = article.text;
      if ((article.headline + article.text).contains("Otters")) aboutOtters << article.headline;
    }
  });
  // Use the second-to-last article, because a new article during the test would push the last one to the next
  // page.
  const QString last = headlines[38];
  const auto takeRequestedPages = [&] {
    QStringList pages;
    for (const TestServer::Request& request : phone.Server().Requests())
      if (request.path.startsWith("/feed")) pages << request.path.section('?', 1);
    phone.Server().ForgetRequests();
    return pages;
  };

  phone.PlayAsDemo();
  phone.Server().Break("/feed", Fault::Disconnect);
  phone.Tap("NEWS").Sees("Couldn't load. Try again.").Wait(1).Picture("error");
  phone.Server().EndFaults();
  takeRequestedPages();
  phone.Tap("RELOAD").Sees("THE FULL COURT PRESS").Sees(headlines[0]).Wait(1).Picture("front page");
  // In the list, only the first article shows the beginning of its text.
  const QString texts = phone.GetHand().Texts().join('|');
  EXPECT_TRUE(texts.contains("|GAMES|" + headlines[0] + '|' + firstWords + "|Fri, 25 Dec 2026 0"))
      << qPrintable(texts);
  EXPECT_TRUE(texts.contains('|' + headlines[1] + "|Thu, 24 Dec 2026 ")) << qPrintable(texts);
  phone.Server().Break("/feed", Fault::Disconnect);
  phone.ScrollTo(headlines[9]).Swipe(headlines[9], {0, -900}).Wait(1).Picture("cut off");
  phone.Server().EndFaults();
  phone.ScrollTo("RELOAD").Tap("RELOAD").ScrollTo(last).Wait(1).Picture("last page");
  phone.Swipe(last, {0, -900}).Wait(1);
  EXPECT_FALSE(takeRequestedPages().contains("paged=5"));

  phone.Tap(last);
  ASSERT_TRUE(browser.opened.startsWith(phone.Server().Address() + "/news/"));
  QString page;
  Web::Send({.url = browser.opened}, [&](const WebReply& reply) { page = reply.body; });
  phone.Wait(1);
  EXPECT_TRUE(page.contains(last.toHtmlEscaped()));
  EXPECT_TRUE(page.contains("Sun, 06 Dec 2026")) << qPrintable(page);

  phone.Type("Search the news", "  wombat").Sees("No articles found.").Picture("nothing found");
  EXPECT_EQ(takeRequestedPages(), QStringList("s=wombat"));
  phone.Type("Search the news", "otters").Sees(aboutOtters.value(0)).Wait(1).Picture("found");
  phone.Back().Sees(headlines[0]).Sees("THE FULL COURT PRESS");
  EXPECT_EQ(takeRequestedPages().last(), "paged=1");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

TEST(RssParser, ParsesUntrustedFeedsSafely) {
  const auto feed = [](const QByteArray& item, const QByteArray& head = {}) {
    return RssParser(head + "<rss><channel><title>T</title><link>L</link><description/><item>" + item +
                     "</item></channel></rss>");
  };
  const RssParser::items article =
      feed(
          "<title>One</title><title>Two</title><dc:creator>Ida</dc:creator><media:group><title>Three</title>"
          "</media:group><description><![CDATA[<p>It&#8217;s <IMG class='a' src='https://a.example/b.jpg'/>"
          " on</p><link rel=stylesheet href='file:///etc/passwd'>]]></description>")
          .channels.item.at(0);
  EXPECT_EQ(article.title, "One");
  EXPECT_EQ(article.creator, "Ida");
  EXPECT_EQ(article.matchString, "https://a.example/b.jpg");
  EXPECT_EQ(article.summary, QString("It’s on"));
  EXPECT_TRUE(article.link.isEmpty());

  EXPECT_TRUE(feed("").isComplete);
  EXPECT_FALSE(feed("</item>").isComplete);
  EXPECT_FALSE(RssParser("<html><body>Please sign in</body></html>").isComplete);
  const RssParser withEntity =
      feed("<title>&secret;</title>", "<!DOCTYPE rss [<!ENTITY secret SYSTEM 'file:///etc/hostname'>]>");
  EXPECT_TRUE(withEntity.channels.item.empty() || withEntity.channels.item[0].title.isEmpty());
}

TEST(RemoteImages, WithTheSameFileNameAreCachedSeparately) {
  AppConfig::UseServer("http://127.0.0.1:4000");
  const auto file = [](const char* url) { return RemoteImageBehaviour::CacheFile(url); };
  EXPECT_NE(file("https://news.example/1/header.jpg"), file("https://news.example/2/header.jpg"));
  const QString card = file("http://127.0.0.1:4000/pictures/card_1.png");
  AppConfig::UseServer("http://127.0.0.1:5000");
  EXPECT_EQ(file("http://127.0.0.1:5000/pictures/card_1.png"), card);
}

// A story about a buzzer-beater must not be told about a blowout. Includes dates before 1970, because that is
// where the oldest articles are from if the device's clock has been reset.
TEST(News, GamesFitTheirStories) {
  GameServer server(InMemory());
  server.WithDatabase([](Database& db) {
    for (int date = -25; date < 25; ++date) {
      const GameStory& story = kGameStories[size_t(date) % std::size(kGameStories)];
      const QStringList score = GenerateArticle(db, 2 * date).score.split(QString("–"));
      const int margin = score[0].toInt() - score[1].toInt();
      EXPECT_TRUE(margin >= story.minMargin && margin <= story.maxMargin) << margin << ": " << story.headline;
    }
  });
}

TEST(News, AlwaysIncludesAPromoCodeThatWorks) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  QStringList codes;
  int last = 0;
  for (int number = 1; number < 365 * 2; ++number) {
    const QString text = server.WithDatabase([&](Database& db) { return GenerateArticle(db, number).text; });
    if (!text.contains("under PROMO CODE in the settings")) continue;
    EXPECT_LE(number - last, 50) << "the newspaper shows the latest 50 articles";
    last = number;
    const QString code = QRegularExpression("[A-Z]{5,}").match(text).captured();
    if (codes.contains(code)) continue;
    codes << code;
    EXPECT_EQ(client.Ask("POST", "/promo-code", {{"promo_code", code.toStdString()}})["status"], 200)
        << qPrintable(text);
  }
  EXPECT_EQ(codes.size(), 2);
}

#include "news_tests.moc"
