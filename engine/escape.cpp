#include "engine/escape.h"

QString EscapeForUrl(const QString& text) {
  if (text == ".") return "%2E";
  if (text == "..") return "%2E%2E";
  // These characters are allowed in paths and in queries, so they aren't encoded.
  return QString::fromLatin1(text.toUtf8().toPercentEncoding("!$'()*,:;=@"));
}
