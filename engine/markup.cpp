#include "engine/markup.h"

#include <QColor>
#include <QRegularExpression>

namespace {

struct Tag {
  QString name;  // empty if there is no valid tag
  QString value;
  bool isClosing = false;
  qsizetype length = 0;
};

Tag ReadTag(const QString& text, qsizetype at) {
  static const QRegularExpression pattern(
      QStringLiteral("<(?:(/?)(b|i|color|size)|(color|size)\\s*=\\s*[\"']?([#\\w]+)[\"']?)\\s*>"),
      QRegularExpression::CaseInsensitiveOption);
  const auto match =
      pattern.match(text, at, QRegularExpression::NormalMatch, QRegularExpression::AnchorAtOffsetMatchOption);
  if (!match.hasMatch()) return {};
  const bool hasValue = match.capturedLength(3) > 0;
  Tag tag{match.captured(hasValue ? 3 : 2).toLower(), match.captured(4).toLower(),
          match.capturedLength(1) > 0, match.capturedLength()};
  const bool needsValue = tag.name.size() > 1 && !tag.isClosing;
  return needsValue == hasValue ? tag : Tag{};
}

QColor ReadColor(const QString& value) {
  if (value.size() == 9 && value[0] == u'#')  // Qt expects #AARRGGBB
    return QColor(u'#' + value.mid(7) + value.mid(1, 6));
  return QColor(value);
}

// Calls onText for each character and onTag for each tag, in order. Invalid tags are treated as text, and
// tags that are still open at the end are closed.
template <class OnText, class OnTag>
void Walk(const QString& text, OnText onText, OnTag onTag) {
  QStringList open;
  for (qsizetype at = 0; at < text.size();) {
    const QChar next = text[at];
    if (next == u'<') {
      const Tag tag = ReadTag(text, at);
      bool isValid = !tag.name.isEmpty();
      if (tag.isClosing)
        isValid = !open.isEmpty() && open.last() == tag.name;
      else if (tag.name == u"color")
        isValid = ReadColor(tag.value).isValid();
      else if (tag.name == u"size")
        isValid = tag.value.toInt() > 0;
      if (isValid) {
        tag.isClosing ? open.removeLast() : open.append(tag.name);
        onTag(tag);
        at += tag.length;
        continue;
      }
    } else if (next == u'&') {
      const QStringView remaining = QStringView(text).mid(at);
      const bool isLess = remaining.startsWith(u"&lt;", Qt::CaseInsensitive);
      if (isLess || remaining.startsWith(u"&amp;", Qt::CaseInsensitive)) {
        onText(isLess ? u'<' : u'&');
        at += isLess ? 4 : 5;
        continue;
      }
    }
    onText(next);
    ++at;
  }
  while (!open.isEmpty()) onTag(Tag{open.takeLast(), {}, true});
}

}  // namespace

QString Markup::Escape(const QString& text) {
  // Keep at most three accents per letter. More would overlap the lines above and below.
  static const QRegularExpression extraAccents(
      QStringLiteral(R"(((?:[\p{Mn}\p{Me}]\p{Cf}*+){3})[\p{Mn}\p{Me}\p{Cf}]+)"));
  return QString(text)
      .replace(extraAccents, QStringLiteral("\\1"))
      .replace(u'&', QStringLiteral("&amp;"))
      .replace(u'<', QStringLiteral("&lt;"));
}

QString Markup::Plain(const QString& text) {
  QString plain;
  Walk(
      text, [&](QChar next) { plain += next; }, [](const Tag&) {});
  return plain;
}

Markup::Styled Markup::ToStyled(const QString& text) {
  if (!text.contains(u'<') && !text.contains(u'&')) return {text, Styled::PlainText};
  Styled styled{{}, Styled::StyledText};
  QString& out = styled.text;
  Walk(
      text,
      [&out](QChar next) {
        if (next == u'<')
          out += QStringLiteral("&lt;");
        else if (next == u'>')
          out += QStringLiteral("&gt;");
        else if (next == u'&')
          out += QStringLiteral("&amp;");
        else if (next == u'\n')
          out += QStringLiteral("<br>");
        else if (next == u' ' && out.endsWith(u' '))
          out += QStringLiteral("&nbsp;");
        else
          out += next;
      },
      [&styled, &out](const Tag& tag) {
        if (tag.name == u"color") {
          out += tag.isClosing
                     ? QStringLiteral("</font>")
                     : QStringLiteral("<font color=\"%1\">").arg(ReadColor(tag.value).name(QColor::HexArgb));
        } else if (tag.name == u"size") {
          styled.format = Styled::RichText;
          out += tag.isClosing ? QStringLiteral("</span>")
                               : QStringLiteral("<span style=\"font-size:%1px\">").arg(tag.value.toInt());
        } else {
          out += (tag.isClosing ? QStringLiteral("</%1>") : QStringLiteral("<%1>")).arg(tag.name);
        }
      });
  return styled;
}
