#pragma once
#include <QString>

// Percent-encodes a text for use as one segment of a URL's path, or as one value in its query. Ordinary IDs,
// numbers and dates don't change.
QString EscapeForUrl(const QString& text);
