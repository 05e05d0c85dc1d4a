#pragma once
#include "engine/label.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"
#include "social/news/rss_parser.h"

// Shows an article's headline and picture. A tap opens the article in the browser.
class NewsFeedCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, headLine)
  PART(Label, category)
  PART(Label, summary)
  PART(Label, date)
  PART(RemoteImageBehaviour, picture)
 public:
  using TableViewCell::TableViewCell;
  void Load(const RssParser::items& article);
  Q_INVOKABLE void OnTapNewsFeed();

 private:
  RssParser::items rssFeedItem;
};
