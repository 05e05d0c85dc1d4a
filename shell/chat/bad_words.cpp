#include "shell/chat/bad_words.h"

#include <QFile>
#include <QRegularExpression>

static QList<QRegularExpression> ReadPatterns() {
  QFile file(QStringLiteral(":/qml/Chat/bad_words.txt"));
  if (!file.open(QIODevice::ReadOnly)) qFatal("bad_words.txt is missing");
  QList<QRegularExpression> patterns;
  for (const QString& word : QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts)) {
    patterns.emplaceBack("\\b(" + word + ")(s?)\\b", QRegularExpression::CaseInsensitiveOption |
                                                         QRegularExpression::UseUnicodePropertiesOption);
  }
  return patterns;
}

QString CheckBadWords(const QString& text) {
  static const QList<QRegularExpression> patterns = ReadPatterns();
  QString masked = text;
  for (const QRegularExpression& pattern : patterns) masked.replace(pattern, QStringLiteral("****"));
  return masked;
}
