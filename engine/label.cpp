#include "engine/label.h"

void Label::SetText(const QString& text) {
  if (text == text_) return;
  text_ = text;
  Style();
}

QString Label::PlainText() const { return Markup::Plain(isUpperCase_ ? text_.toUpper() : text_); }

void Label::SetUpperCase(bool upperCase) {
  if (upperCase == isUpperCase_) return;
  isUpperCase_ = upperCase;
  Style();
}

void Label::Style() {
  styled_ = Markup::ToStyled(isUpperCase_ ? text_.toUpper() : text_);
  emit textChanged();
}

void Label::SetColor(const QColor& color) {
  if (color == color_) return;
  color_ = color;
  emit colorChanged();
}

void Label::SetFontSize(double size) {
  if (size == fontSize_) return;
  fontSize_ = size;
  emit fontSizeChanged();
}

void Label::SetAlignment(int alignment) {
  if (alignment == alignment_) return;
  alignment_ = alignment;
  emit alignmentChanged();
}

int Label::TextFormat() const {
  switch (styled_.format) {
    case Markup::Styled::StyledText:
      return 4;  // Text.StyledText, which has no public C++ constant
    case Markup::Styled::RichText:
      return Qt::RichText;
    default:
      return Qt::PlainText;
  }
}

void Label::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (isHeightGiven_ == heightValid()) return;
  isHeightGiven_ = heightValid();
  emit isHeightGivenChanged();
}
