#include "engine/escape.h"

QString EscapeInAddress(const QString& text) {
  if (text == ".") return "%2E";
  if (text == "..") return "%2E%2E";
  // The second list: characters that are escaped although they need not be everywhere.
  return QString::fromLatin1(text.toUtf8().toPercentEncoding("!$'()*,:;=@"));
}
