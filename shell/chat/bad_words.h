#pragma once
#include <QString>

// Returns the text with all offensive words replaced by asterisks. bad_words.txt lists them, one regular
// expression per line, in the order in which they are applied.
QString CheckBadWords(const QString& text);
