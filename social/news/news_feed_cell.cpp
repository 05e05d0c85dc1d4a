#include "social/news/news_feed_cell.h"

#include "engine/browser.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/alert_view_controller.h"

void NewsFeedCell::Load(const RssParser::items& article) {
  rssFeedItem = article;
  headLine->SetText(Markup::Escape(article.title));
  category->SetText(Markup::Escape(article.category));
  summary->SetText(Markup::Escape(article.summary));
  date->SetText(Markup::Escape(QString(article.pubDate).remove("+0000")));
  picture->Load(article.matchString);
}

void NewsFeedCell::OnTapNewsFeed() {
  if (!OpenInBrowser(rssFeedItem.link)) Inform("News", "Couldn't find a browser to open this article.");
  AnalyticsManager::FireAnalyticsEvent("ViewArticle", {{"ArticleName", rssFeedItem.title}});
}
