#include "social/bad_words.h"

QString CheckBadWords(const QString& text) { return text; }
