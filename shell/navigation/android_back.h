#pragma once
#include <QObject>

// The back key closes whatever is on top. With nothing left to close, it asks whether to quit.
class AndroidBack : public QObject {
 public:
  explicit AndroidBack(QObject* parent);
  static void QuitGame();

 private:
  void OnBack();
};
