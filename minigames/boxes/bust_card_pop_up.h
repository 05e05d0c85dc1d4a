#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// A foul: the player pays and plays on, or gives up what he has gathered. It lies over the board only, so
// that he sees his coins, and may leave and answer later.
class BustCardPopUp : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString description MEMBER description NOTIFY filled)
  Q_PROPERTY(QString buttonText MEMBER buttonText NOTIFY filled)
  Q_PROPERTY(bool isPrice MEMBER isPrice NOTIFY filled)  // the button's text, so coins stand beside it
  Q_PROPERTY(bool isFree MEMBER isFree NOTIFY filled)    // then nobody gives up
  Q_PROPERTY(int totalPack MEMBER totalPack NOTIFY filled)
  Q_PROPERTY(int totalVIP MEMBER totalVIP NOTIFY filled)
  Q_PROPERTY(int totalCoins MEMBER totalCoins NOTIFY filled)
  Q_PROPERTY(int totalSleeves MEMBER totalSleeves NOTIFY filled)

 public:
  BustCardPopUp() { KeepFingersOff(this); }
  // The answer: 1 to play on, 0 to give up.
  void SetData(const QString& text, int price, int packs, int vipHours, int coins, int sleeves,
               const QString& buttonDescription, Callback<int> answer);

  Q_INVOKABLE void OnCoinPlayAction() { ButtonAction(1); }
  Q_INVOKABLE void OnQuitAction() { ButtonAction(0); }

 signals:
  void filled();

 private:
  Callback<int> ButtonAction;
  QString description, buttonText;
  bool isPrice = false, isFree = false;
  int totalPack = 0, totalVIP = 0, totalCoins = 0, totalSleeves = 0;
};
