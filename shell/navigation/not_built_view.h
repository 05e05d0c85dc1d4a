#pragma once
#include "shell/navigation/base_view.h"

// Stands where a feature isn't open yet, and leads home.
class NotBuiltView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString feature READ Feature CONSTANT)

 public:
  QString Feature() const;
  Q_INVOKABLE void GoHome();
};
