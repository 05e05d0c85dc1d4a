#include "api/server_calls.h"

#include "engine/escape.h"

QString ServerCalls::MakeUrl(const QString& base, const char* path, const std::vector<QString>& values) {
  QString address = base;
  auto value = values.begin();
  qsizetype optional = -1;  // start of the current part in brackets
  bool isEmpty = false;
  for (const char* c = path; *c; ++c) {
    if (*c == '[') {
      optional = address.size();
    } else if (*c == ']') {
      if (isEmpty) address.truncate(optional);
    } else if (*c == '{') {
      isEmpty = value->isEmpty();
      address += EscapeForUrl(*value++);
      ++c;
    } else {
      address += QLatin1Char(*c);
    }
  }
  return address;
}
