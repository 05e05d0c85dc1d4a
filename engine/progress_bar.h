#pragma once
#include "engine/node.h"

// A progress bar whose value ranges from 0 to 1.
class ProgressBar : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(ProgressBarBase)
  Q_PROPERTY(double value READ Value WRITE SetValue NOTIFY valueChanged)
  Q_PROPERTY(QString caption READ Caption WRITE SetCaption NOTIFY captionChanged)
 public:
  using Node::Node;

  double Value() const { return value_; }
  void SetValue(double value) {
    value = qBound(0.0, value, 1.0);
    if (value == value_) return;
    value_ = value;
    emit valueChanged();
  }
  QString Caption() const { return caption_; }
  void SetCaption(const QString& caption) {
    if (caption == caption_) return;
    caption_ = caption;
    emit captionChanged();
  }

 signals:
  void valueChanged();
  void captionChanged();

 private:
  double value_ = 0;
  QString caption_;
};
