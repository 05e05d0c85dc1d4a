#pragma once
#include "api/models/mystery_box.h"
#include "engine/animator.h"
#include "engine/sprite.h"
#include "shell/ui/remote_image_behaviour.h"

class MysteryGamePlay;

// One of the four boxes from which the user picks at each level of the game. Its animations are "Start"
// (drops into place), "Selected" (opens), "Small" (moves aside and shows what was in it) and "SmallEnd"
// (moves aside and disappears).
class MysteryBoxAnimationHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, boxAnimator)
  PART(RemoteImageBehaviour, packImage)
  Q_PROPERTY(int boxNumber MEMBER boxNumber NOTIFY changed)  // 1 to 4
  Q_PROPERTY(Look look READ GetLook NOTIFY changed)
  Q_PROPERTY(bool canPick READ CanPick NOTIFY changed)
  Q_PROPERTY(bool isFoul READ IsFoul NOTIFY changed)
  // index of the counter for this type of reward, or -1 if there is none
  Q_PROPERTY(int counter READ Counter NOTIFY changed)
  Q_PROPERTY(Sprite rewardIcon MEMBER rewardIcon NOTIFY changed)
  Q_PROPERTY(QString packName MEMBER packName NOTIFY changed)  // empty if there is no pack in the box
  Q_PROPERTY(QString countText MEMBER countText NOTIFY changed)

 public:
  enum Look { Normal, Jackpot, Safe };
  Q_ENUM(Look)
  static constexpr int kLastPoint = 50;
  static Look LookAt(int point) { return point == kLastPoint ? Jackpot : point % 5 ? Normal : Safe; }

  int boxNumber = 1;

  // ---- Called by MysteryGamePlay
  void IntialMysteryData(MysteryGamePlay* gamePlay, int currentLevel);
  void SetMysteryFullData(const MysteryBasket& basket);  // sets the contents of the box
  void SelectedAnimation();
  void UnselectedAnimation() { MoveAside("Small"); }
  void DisappearAnimation() { MoveAside("SmallEnd"); }

  // ---- Called by the QML file, on taps and during animations
  Q_INVOKABLE void OnClickedBox();
  Q_INVOKABLE void OnLightSeen();  // called just before light shines from under the lid
  Q_INVOKABLE void OnRewardReveal();
  Q_INVOKABLE void OnBoxOpen();
  Q_INVOKABLE void OnBoxClose();
  Q_INVOKABLE void OnEndMysteryBoxAnimationEnd();

 private:
  Look GetLook() const { return look_; }
  bool CanPick() const { return canPick_; }
  bool IsFoul() const { return rewardType_ == CommonRewardType::Fumble; }
  int Counter() const;
  void MoveAside(const QString& clip);

  QPointer<MysteryGamePlay> board_;
  Look look_ = Normal;
  bool canPick_ = false;
  CommonRewardType rewardType_ = CommonRewardType::Coins;
  Sprite rewardIcon;
  QString packName, countText;
};
