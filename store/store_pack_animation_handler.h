#pragma once
#include "engine/animator.h"
#include "engine/audio.h"
#include "engine/sprite.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/swipe_direction_helper.h"
#include "store/open_pack.h"
#include "store/store_card_view.h"

// The animation for opening a pack: its top strip is cut off, the cards come out, and the user swipes through
// them. Callbacks from the animation clips start each step. They may arrive late or twice, so each callback
// checks whether its step is still due.
class StorePackAnimationHandler : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, cardGroup)  // parent of the five cards
  PART(SwipeDirectionHelper, swipeDirectionHelper)
  PART(Animator, packAnimator)
  PART(Animator, mBottomPanelAnimator)
  Q_PROPERTY(Sprite bottomArt MEMBER bottomArt_ NOTIFY changed)
  Q_PROPERTY(Sprite topArt MEMBER topArt_ NOTIFY changed)
  Q_PROPERTY(StoreCardView* front READ Front NOTIFY changed)
  Q_PROPERTY(QString mTextRarityType MEMBER mTextRarityType NOTIFY changed)
  // the following values are empty if the front card isn't limited
  Q_PROPERTY(QString mTextUserCount MEMBER mTextUserCount NOTIFY changed)
  Q_PROPERTY(QString mTextGlobalCount MEMBER mTextGlobalCount NOTIFY changed)
  Q_PROPERTY(QString mTextRarityCount MEMBER mTextRarityCount NOTIFY changed)
  // rarity of each card that has been swiped away
  Q_PROPERTY(QList<int> rarities READ Rarities NOTIFY changed)
  Q_PROPERTY(int seen READ Seen NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
  Q_PROPERTY(bool isReady MEMBER isReady_ NOTIFY changed)  // the user can swipe the cards
  Q_PROPERTY(bool isOver MEMBER isOver_ NOTIFY changed)

 public:
  StorePackAnimationHandler() : BackHandler(BackPriority::Busy) {}
  // Plays the animation on top of the current screen. Keeps `opening` alive until the animation is over.
  static void Play(const std::shared_ptr<const PackOpening>& opening, const Sprite& bottom,
                   const Sprite& top);

  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void SlideDown(QPointF swipe);
  Q_INVOKABLE void CloseButtonAction();

  // Called by the animation clips.
  Q_INVOKABLE void OnPlayPackCuttingSound();
  Q_INVOKABLE void OnCardsComeOut();
  Q_INVOKABLE void PopupFinished();
  Q_INVOKABLE void OnMoveDownMid();
  Q_INVOKABLE void OnMoveDownCompleted();

  StoreCardView* Front() const { return mCards.value(0); }
  QList<int> Rarities() const { return rarities_; }
  int Seen() const { return int(rarities_.size()); }
  int Count() const { return opening_ ? int(opening_->cards.size()) : 0; }

 private:
  void SetPackImages(const std::shared_ptr<const PackOpening>& opening, const Sprite& bottom,
                     const Sprite& top);
  void SetUpInitialCards();
  void RevealFrontCard();
  void OnPackUnlockAnimationFinished();

  std::shared_ptr<const PackOpening> opening_;
  Hold coverHold_, alertsHold_;
  AudioSource reveal_;  // sound for the front card; stops when the card is swiped away
  Sprite bottomArt_, topArt_;
  QString mTextRarityType, mTextUserCount, mTextGlobalCount, mTextRarityCount;
  QList<StoreCardView*> mCards;  // the cards on screen, front card first
  StoreCardView* leaving_ = nullptr;
  int mNextIndex = 0;
  QList<int> rarities_;
  bool isReady_ = false, isOver_ = false;
};
