#include "social/news/news_feed_cell.h"

#include <QDateTime>
#include <QLocale>

#include "engine/browser.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/alert_view_controller.h"

// Returns the time at which an article was published in the user's time zone, in the same format as in the
// feed.
static QString LocalTime(const QString& pubDate) {
  const QDateTime time = QDateTime::fromString(pubDate, Qt::RFC2822Date);
  if (!time.isValid()) return pubDate;
  const bool hasSeconds = pubDate.count(':') > 1;
  return QLocale::c().toString(time.toLocalTime(),
                               hasSeconds ? "ddd, dd MMM yyyy hh:mm:ss" : "ddd, dd MMM yyyy hh:mm");
}

void NewsFeedCell::Load(const RssParser::items& article) {
  rssFeedItem = article;
  headLine = Markup::Escape(article.title);
  category = Markup::Escape(article.category);
  summary = Markup::Escape(article.summary);
  date = Markup::Escape(LocalTime(article.pubDate));
  emit changed();
  picture->Load(article.matchString);
}

void NewsFeedCell::OnTapNewsFeed() {
  if (!OpenInBrowser(rssFeedItem.link)) Inform("News", "Couldn't find a browser to open this article.");
  AnalyticsManager::FireAnalyticsEvent("ViewArticle", {{"ArticleName", rssFeedItem.title}});
}
