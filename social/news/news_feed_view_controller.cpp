#include "social/news/news_feed_view_controller.h"

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/background.h"
#include "engine/escape.h"
#include "engine/web.h"

namespace {

constexpr int maxPageCount = 4;
constexpr qsizetype maxFeedSize = 2 << 20;

}  // namespace

void NewsFeedViewController::OnCreated() {
  articles.fetch = [this](const Articles::Page& page) { LoadMoreRssFeedAction(page); };
  articles.nextPageAt = 3;
  articles.Show(tableView, [](NewsFeedCell* cell, RssParser::items& article) { cell->Load(article); });
  connect(searchInputField, &InputField::textChanged, this, &NewsFeedViewController::OnTextValueChange);
  articles.Restart();
}

void NewsFeedViewController::LoadMoreRssFeedAction(const Articles::Page& page) {
  const bool isSearch = !searchString.isEmpty(), isMore = !isSearch && page.number + 1 < maxPageCount;
  const QString query =
      isSearch ? "?s=" + EscapeForUrl(searchString) : "?paged=" + QString::number(page.number + 1);
  const auto show = [this, page, isSearch, isMore](const RssParser& feed) {
    if (feed.isComplete && !isSearch) masthead->SetText(Markup::Escape(feed.channels.title));
    page.Answer(feed.isComplete, feed.channels.item, isMore);
  };
  const Callback<const WebReply&> read{this, [this, page, show](const WebReply& reply) {
                                         if (!reply.IsGood() || reply.body.size() > maxFeedSize)
                                           return page.Answer(false, {}, false);
                                         RunInBackground(
                                             this, [body = reply.body] { return RssParser(body); }, show);
                                       }};
  Web::Send({.url = AppConfig::FillPlaceholders(Settings::NewsFeed()) + query}, read);
}

void NewsFeedViewController::OnTextValueChange() {
  const QString text = searchInputField->Text();
  if (text == searchString) return;
  searchString = text;
  text.isEmpty() ? articles.Restart() : articles.Search();
}
