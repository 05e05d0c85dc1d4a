#pragma once
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"
#include "social/news/rss_parser.h"

// Shows an article's headline and picture. A tap opens the article in the browser.
class NewsFeedCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, picture)
  // The texts are escaped, so that labels don't interpret them as markup.
  Q_PROPERTY(QString headLine MEMBER headLine NOTIFY changed)
  Q_PROPERTY(QString category MEMBER category NOTIFY changed)
  Q_PROPERTY(QString summary MEMBER summary NOTIFY changed)
  Q_PROPERTY(QString date MEMBER date NOTIFY changed)
 public:
  using TableViewCell::TableViewCell;
  void Load(const RssParser::items& article);
  Q_INVOKABLE void OnTapNewsFeed();

 private:
  QString headLine, category, summary, date;
  RssParser::items rssFeedItem;
};
