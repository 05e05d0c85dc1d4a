#pragma once
#include "api/models/mystery_box.h"
#include "engine/animator.h"
#include "engine/sprite.h"
#include "shell/ui/remote_image_behaviour.h"

class MysteryGamePlay;

// One of the four boxes of a point. Its clips are "Start", it comes in; "Selected", it opens; "Small", it
// steps aside and shows what it held; "SmallEnd", it goes.
class MysteryBoxAnimationHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, boxAnimator)
  PART(RemoteImageBehaviour, packImage)
  Q_PROPERTY(int boxNumber MEMBER boxNumber NOTIFY changed)  // 1 to 4
  Q_PROPERTY(Look look READ GetLook NOTIFY changed)
  Q_PROPERTY(bool isWaiting READ IsWaiting NOTIFY changed)  // for a finger
  Q_PROPERTY(bool isFoul READ IsFoul NOTIFY changed)
  Q_PROPERTY(int counter READ Counter NOTIFY changed)  // of the board's four, that its content adds to
  Q_PROPERTY(Sprite rewardIcon MEMBER rewardIcon NOTIFY changed)
  Q_PROPERTY(QString packName MEMBER packName NOTIFY changed)  // empty: it holds no pack
  Q_PROPERTY(QString countText MEMBER countText NOTIFY changed)

 public:
  enum Look { Normal, Jackpot, Safe };
  Q_ENUM(Look)
  static constexpr int kLastPoint = 50;
  static Look LookAt(int point) { return point == kLastPoint ? Jackpot : point % 5 ? Normal : Safe; }

  int boxNumber = 1;

  // ---- From the board
  void IntialMysteryData(MysteryGamePlay* gamePlay, int currentLevel);
  void SetMysteryFullData(const MysteryBasket& basket);  // what is in it
  void SelectedAnimation();
  void UnselectedAnimation() { Leave("Small"); }
  void DisappearAnimation() { Leave("SmallEnd"); }

  // ---- From the finger and the clips
  Q_INVOKABLE void OnClickedBox();
  Q_INVOKABLE void OnLightSeen();  // below its lid
  Q_INVOKABLE void OnRewardReveal();
  Q_INVOKABLE void OnBoxOpen();
  Q_INVOKABLE void OnBoxClose();
  Q_INVOKABLE void OnEndMysteryBoxAnimationEnd();

 signals:
  void changed();

 private:
  Look GetLook() const { return look_; }
  bool IsWaiting() const { return isWaiting_; }
  bool IsFoul() const { return rewardType_ == CommonRewardType::Fumble; }
  int Counter() const;
  void Leave(const QString& clip);

  QPointer<MysteryGamePlay> parent_;
  Look look_ = Normal;
  bool isWaiting_ = false;
  CommonRewardType rewardType_ = CommonRewardType::Coins;
  Sprite rewardIcon;
  QString packName, countText;
};
