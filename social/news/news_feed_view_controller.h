#pragma once
#include "engine/input_field.h"
#include "engine/label.h"
#include "shell/ui/grid_adapter.h"
#include "social/news/news_feed_cell.h"

// Lists the latest news articles, or those that match a search.
class NewsFeedViewController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(InputField, searchInputField)
  PART(Label, masthead)
 public:
  using Node::Node;

 protected:
  void OnCreated() override;

 private:
  using Articles = GridAdapter<RssParser::items, NewsFeedCell>;
  void LoadMoreRssFeedAction(const Articles::Page& page);
  void OnTextValueChange();

  Articles articles;
  QString searchString;
};
