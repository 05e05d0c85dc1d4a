#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// A message that looks like a system dialog, because it isn't part of the game: for example, a startup error.
class PhoneNotice : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString heading MEMBER heading NOTIFY changed)
  Q_PROPERTY(QString text MEMBER text NOTIFY changed)
 public:
  // Covers the whole app until the user closes it.
  static void Show(const QString& heading, const QString& text, Callback<> closed = {});
  Q_INVOKABLE void Close();

 private:
  QString heading, text;
  Callback<> closed;
};
