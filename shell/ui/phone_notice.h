#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// A message from the user's device rather than from the game, for example about a new email or a full disk.
class PhoneNotice : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString heading MEMBER heading NOTIFY shown)
  Q_PROPERTY(QString text MEMBER text NOTIFY shown)
 public:
  // Covers the whole app until the user closes it.
  static void Show(const QString& heading, const QString& text, Callback<> closed = {});
  Q_INVOKABLE void Close();

 signals:
  void shown();

 private:
  QString heading, text;
  Callback<> closed;
};
