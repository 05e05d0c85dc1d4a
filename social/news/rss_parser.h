#pragma once
#include <QString>
#include <vector>

// Parses an RSS 2.0 feed. Create it on a background thread, because parsing can take a while.
struct RssParser {
  explicit RssParser(const QByteArray& document);

  struct items {  // one article; missing fields are empty
    QString title, category, creator, guid, link, pubDate;
    QString description;  // as HTML
    QString matchString;  // URL of the first image in the description
    QString summary;      // the beginning of the description as plain text
  };
  struct channel {
    QString title, link, description, lastBuildDate;
    std::vector<items> item;
  };
  channel channels;
  bool isComplete = false;  // false if the document is truncated or isn't a feed
};
