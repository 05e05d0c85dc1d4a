#include "api/server_calls.h"

#include "engine/escape.h"

QString ServerCalls::MakeUrl(const QString& base, const char* path, const std::vector<QString>& values) {
  QString url = base;
  auto value = values.begin();
  qsizetype bracketStart = -1;
  bool isEmpty = false;
  for (const char* c = path; *c; ++c) {
    if (*c == '[') {
      bracketStart = url.size();
    } else if (*c == ']') {
      if (isEmpty) url.truncate(bracketStart);
    } else if (*c == '{') {
      isEmpty = value->isEmpty();
      url += EscapeForUrl(*value++);
      ++c;
    } else {
      url += QLatin1Char(*c);
    }
  }
  return url;
}
