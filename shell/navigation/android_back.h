#pragma once
#include <QObject>

// Handles the back key: closes whatever is on top, or asks whether to quit if there is nothing left to close.
class AndroidBack : public QObject {
 public:
  explicit AndroidBack(QObject* parent);
  static void QuitGame();

 private:
  void OnBack();
};
