#pragma once
#include <QString>

// The app's texts carry their own marks: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red>, <size=40>, <b>, <i>
// and their closing tags, in any letter case, because whole texts get upper-cased. Whatever else looks like a
// tag is text and is shown as it stands.
struct Markup {
  // Outside text, such as a nickname, put between marks: what looks like a mark in it stays text.
  static QString Escape(const QString& text);

  // What a reader reads, without the marks.
  static QString Plain(const QString& text);

  // The same for Qt's Text element.
  struct Styled {
    QString text;
    enum Format { PlainText, StyledText, RichText } format;  // only rich text knows free sizes
  };
  static Styled ToStyled(const QString& text);
};
