#pragma once
#include "api/models/reward.h"
#include "engine/sprite.h"
#include "shell/navigation/pop_up_view.h"

// A full-screen celebration of rewards that the user has just received. Each kind of celebration has its own
// QML file.
class RewardCelebration : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name NOTIFY changed)
  Q_PROPERTY(Sprite picture MEMBER picture NOTIFY changed)
  // The next three properties are for CelebrationView.qml, which displays the rewards and documents the
  // format.
  Q_PROPERTY(QVariantList gifts MEMBER gifts NOTIFY changed)
  Q_PROPERTY(int coins MEMBER coins NOTIFY changed)
  Q_PROPERTY(QVariant level MEMBER level NOTIFY changed)

 public:
  RewardCelebration() : PopUpView(BackPriority::Bonus) {}

  // Call this after the rewards have been added to the user's score, because the animation counts up to the
  // current score.
  template <class Rewards>
  void Celebrate(const QString& title, const Sprite& image, const Rewards& rewards) {
    name = title;
    picture = image;
    for (const auto& reward : rewards) Add(reward.RewardType(), reward.count);
    Begin();
  }

 private:
  void Add(CommonRewardType kind, int count);
  void ShowLevel(int gain);
  void Begin();

  QString name;
  Sprite picture;
  QVariantList gifts;
  int coins = 0;
  QVariant level;
};
