#pragma once
#include <QString>
#include <vector>

// One document of an RSS 2.0 feed. Reading it takes a while: it is made in the background.
struct RssParser {
  explicit RssParser(const QByteArray& document);

  struct items {  // an article; what the feed doesn't tell is empty
    QString title, category, creator, guid, link, pubDate;
    QString description;  // as it came: a piece of a web page
    QString matchString;  // the address of its first picture
    QString summary;      // its words
  };
  struct channel {
    QString title, link, description, lastBuildDate;
    std::vector<items> item;
  };
  channel channels;
  bool isComplete = false;  // false: no feed, or one that breaks off
};
