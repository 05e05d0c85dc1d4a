#pragma once
#include "api/models/album.h"
#include "api/models/card.h"
#include "shell/reward_feast.h"

// A sub-collection is complete: its best cards, and what it has brought.
class CompletionFeast : public RewardFeast {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, cards)  // faces stand in it, the best one in front
  Q_PROPERTY(QString counter MEMBER counter NOTIFY changed)
  Q_PROPERTY(QString news MEMBER news NOTIFY changed)
  Q_PROPERTY(bool isReady MEMBER isReady NOTIFY changed)  // the cards are there

 public:
  static void Open(const NewGroup& group, const CollectionRewards& reward, const QString& news);

 signals:
  void changed();

 private:
  void ShowCards(const std::vector<Card>& best);

  QString counter, news;
  bool isReady = false;
};
