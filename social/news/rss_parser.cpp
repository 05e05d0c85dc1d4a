#include "social/news/rss_parser.h"

#include <QRegularExpression>
#include <QTextDocument>
#include <QXmlStreamReader>

namespace {

// Converts HTML to plain text, without loading any images or style sheets.
class OfflineTextDocument : public QTextDocument {
  QVariant loadResource(int, const QUrl&) override { return QByteArray(); }
};

QString Summary(const QString& description) {
  OfflineTextDocument document;
  document.setHtml(description);
  return document.toPlainText().remove(QChar::ObjectReplacementCharacter).simplified().left(400);
}

QString FirstPicture(const QString& description) {
  static const QRegularExpression picture("<img.*?src=[\"'](.*?)[\"'].*?>",
                                          QRegularExpression::CaseInsensitiveOption);
  return picture.match(description).captured(1);
}

// If an element occurs more than once, keeps only the first one, even if it's empty.
void ReadText(QXmlStreamReader& xml, QString& field) {
  const QString text = xml.readElementText(QXmlStreamReader::IncludeChildElements);
  if (field.isNull()) field = text.isNull() ? QString("") : text;
}

RssParser::items ReadItem(QXmlStreamReader& xml) {
  RssParser::items article;
  while (xml.readNextStartElement()) {
    const auto name = xml.qualifiedName();
    QString* field = name == u"title"         ? &article.title
                     : name == u"category"    ? &article.category
                     : name == u"dc:creator"  ? &article.creator
                     : name == u"guid"        ? &article.guid
                     : name == u"link"        ? &article.link
                     : name == u"pubDate"     ? &article.pubDate
                     : name == u"description" ? &article.description
                                              : nullptr;
    field ? ReadText(xml, *field) : xml.skipCurrentElement();
  }
  article.matchString = FirstPicture(article.description);
  article.summary = Summary(article.description);
  return article;
}

RssParser::channel ReadChannel(QXmlStreamReader& xml) {
  RssParser::channel channel;
  while (xml.readNextStartElement()) {
    const auto name = xml.qualifiedName();
    if (name == u"item") {
      channel.item.push_back(ReadItem(xml));
      continue;
    }
    QString* field = name == u"title"           ? &channel.title
                     : name == u"link"          ? &channel.link
                     : name == u"description"   ? &channel.description
                     : name == u"lastBuildDate" ? &channel.lastBuildDate
                                                : nullptr;
    field ? ReadText(xml, *field) : xml.skipCurrentElement();
  }
  return channel;
}

}  // namespace

RssParser::RssParser(const QByteArray& document) {
  QXmlStreamReader xml(document);
  xml.setNamespaceProcessing(false);
  if (!xml.readNextStartElement() || xml.name() != u"rss") return;
  while (xml.readNextStartElement()) {
    if (xml.name() == u"channel")
      channels = ReadChannel(xml);
    else
      xml.skipCurrentElement();
  }
  isComplete = !xml.hasError() && !channels.title.isNull() && !channels.link.isNull() &&
               !channels.description.isNull();
}
