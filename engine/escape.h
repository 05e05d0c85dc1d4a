#pragma once
#include <QString>

// Percent-encodes text for use as a path segment or a query value in a URL. Ordinary IDs, numbers and dates
// don't change.
QString EscapeForUrl(const QString& text);
