#pragma once
#include <QString>

// The text with every word that nobody wants to read masked.
QString CheckBadWords(const QString& text);
