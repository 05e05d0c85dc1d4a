/*
 * A QML item that shows a pack wrapper from a title and two colors, which its paint method
 * combines into one picture.
 */
#pragma once
#include "shell/ui/drawing.h"

class PackWrapper : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title MEMBER title_ NOTIFY changed)
  Q_PROPERTY(QColor upper MEMBER upper_ NOTIFY changed)
  Q_PROPERTY(QColor lower MEMBER lower_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QString title_ = QStringLiteral("RIM ROYALTY");
  QColor upper_{"#1fa2c4"}, lower_{"#0a3148"};
};
