#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// The dialog after a foul. The user can pay to play on, or quit and lose the rewards of this game. The dialog
// covers only the game board, so that the user can still see their coin balance, or leave the screen and
// decide later.
class BustCardPopUp : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString description MEMBER description NOTIFY changed)
  Q_PROPERTY(QString buttonText MEMBER buttonText NOTIFY changed)
  Q_PROPERTY(bool isPrice MEMBER isPrice NOTIFY changed)  // whether buttonText is a price in coins
  // whether the user can play on for free; if so, there is no quit button
  Q_PROPERTY(bool isFree MEMBER isFree NOTIFY changed)
  Q_PROPERTY(int totalPack MEMBER totalPack NOTIFY changed)
  Q_PROPERTY(int totalVIP MEMBER totalVIP NOTIFY changed)
  Q_PROPERTY(int totalCoins MEMBER totalCoins NOTIFY changed)
  Q_PROPERTY(int totalSleeves MEMBER totalSleeves NOTIFY changed)

 public:
  BustCardPopUp() { IgnoreTapsBriefly(this); }
  // `answer` receives 1 to play on, or 0 to quit.
  void SetData(const QString& text, int price, int packs, int vipHours, int coins, int sleeves,
               const QString& buttonDescription, Callback<int> answer);

  Q_INVOKABLE void OnCoinPlayAction() { ButtonAction(1); }
  Q_INVOKABLE void OnQuitAction() { ButtonAction(0); }

 private:
  Callback<int> ButtonAction;
  QString description, buttonText;
  bool isPrice = false, isFree = false;
  int totalPack = 0, totalVIP = 0, totalCoins = 0, totalSleeves = 0;
};
