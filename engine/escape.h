#pragma once
#include <QString>

// A text as one segment of a path or one value of a query: whatever would end it is escaped, while ordinary
// ids, numbers and dates stay as they are.
QString EscapeInAddress(const QString& text);
