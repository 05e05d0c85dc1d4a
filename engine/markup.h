#pragma once
#include <QString>

// The tags that text in the app can contain: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red>, <size=40>, <b>,
// <i> and their closing tags. They aren't case-sensitive, because text may be converted to uppercase, tags
// included. Anything else that looks like a tag is shown as plain text.
struct Markup {
  // Escapes text written by users, such as a nickname, so that it can't contain any tags.
  static QString Escape(const QString& text);

  // Returns the text as the user reads it, without tags.
  static QString Plain(const QString& text);

  // Text whose tags have been converted to those of Qt's Text element.
  struct Styled {
    QString text;
    enum Format { PlainText, StyledText, RichText } format;  // <size> requires RichText
  };
  static Styled ToStyled(const QString& text);
};
