#pragma once
#include <QColor>

#include "engine/markup.h"
#include "engine/node.h"

// Text on screen that may contain Markup tags. Label.qml defines its appearance. implicitHeight() is the
// height that the text needs at its current width.
class Label : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(LabelBase)
  Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY textChanged)
  Q_PROPERTY(bool upperCase READ IsUpperCase WRITE SetUpperCase NOTIFY textChanged)
  Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY colorChanged)
  Q_PROPERTY(double fontSize READ FontSize WRITE SetFontSize NOTIFY fontSizeChanged)
  Q_PROPERTY(int alignment READ Alignment WRITE SetAlignment NOTIFY alignmentChanged)
  Q_PROPERTY(QString styledText READ StyledText NOTIFY textChanged)
  Q_PROPERTY(int textFormat READ TextFormat NOTIFY textChanged)
  Q_PROPERTY(bool isHeightGiven READ IsHeightGiven NOTIFY isHeightGivenChanged)
 public:
  using Node::Node;

  QString Text() const { return text_; }
  void SetText(const QString& text);
  // The text as the user reads it, without tags.
  QString PlainText() const;

  bool IsUpperCase() const { return isUpperCase_; }
  void SetUpperCase(bool upperCase);
  QColor Color() const { return color_; }
  void SetColor(const QColor& color);
  double FontSize() const { return fontSize_; }
  void SetFontSize(double size);
  int Alignment() const { return alignment_; }  // Qt::Alignment flags, both horizontal and vertical
  void SetAlignment(int alignment);

  QString StyledText() const { return styled_.text; }
  int TextFormat() const;
  bool IsHeightGiven() const { return isHeightGiven_; }

 signals:
  void textChanged();
  void colorChanged();
  void fontSizeChanged();
  void alignmentChanged();
  void isHeightGivenChanged();

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  void Style();

  QString text_;
  Markup::Styled styled_{{}, Markup::Styled::PlainText};
  QColor color_ = Qt::white;
  double fontSize_ = 40;
  int alignment_ = Qt::AlignLeft | Qt::AlignTop;
  bool isUpperCase_ = false, isHeightGiven_ = false;
};
