#pragma once
#include "api/models/album.h"
#include "api/models/card.h"
#include "shell/reward_celebration.h"

// Shows the best cards and the reward after the user has completed a sub-collection.
class CompletionCelebration : public RewardCelebration {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, cards)  // contains CardFace items; the last one is in front and shows the best card
  Q_PROPERTY(QString cardCount MEMBER cardCount NOTIFY changed)
  Q_PROPERTY(QString message MEMBER message NOTIFY changed)
  // true once the cards have loaded or failed to load
  Q_PROPERTY(bool isReady MEMBER isReady NOTIFY isReadyChanged)

 public:
  static void Open(const NewGroup& group, const CollectionRewards& reward, const QString& message);

 signals:
  void isReadyChanged();

 private:
  void ShowCards(const std::vector<Card>& best);

  QString cardCount, message;
  bool isReady = false;
};
