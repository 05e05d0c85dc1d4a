#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// Something that the player's device has to say, not the game: a mail that came, a disk that is full.
class PhoneNotice : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString heading MEMBER heading NOTIFY shown)
  Q_PROPERTY(QString text MEMBER text NOTIFY shown)
 public:
  // Over all that is on the stage, until it is closed.
  static void Show(const QString& heading, const QString& text, Callback<> closed = {});
  Q_INVOKABLE void Close();

 signals:
  void shown();

 private:
  QString heading, text;
  Callback<> closed;
};
