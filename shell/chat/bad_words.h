#pragma once
#include <QString>

// The text with every word that nobody wants to read masked. They stand in bad_words.txt, one a line: parts
// of regular expressions, tried in their order.
QString CheckBadWords(const QString& text);
