#pragma once
#include "engine/animator.h"
#include "engine/audio.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/swipe_direction_helper.h"
#include "store/open_pack.h"
#include "store/store_card_view.h"

// A pack opens: its strip is cut off, its cards come out, and each is looked at until it is swiped away. The
// moments of its clips carry it on. Any of them may come late or twice; after the end none does anything.
class StorePackAnimationHandler : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, cardGroup)  // its children are the five cards
  PART(SwipeDirectionHelper, swipeDirectionHelper)
  PART(Animator, packAnimator)
  PART(Animator, mBottomPanelAnimator)
  PART(Label, mTextRarityType)
  PART(Label, mTextUserCount)
  PART(Label, mTextGlobalCount)
  PART(Label, mTextRarityCount)
  Q_PROPERTY(Sprite bottomArt MEMBER bottomArt_ NOTIFY changed)
  Q_PROPERTY(Sprite topArt MEMBER topArt_ NOTIFY changed)
  Q_PROPERTY(StoreCardView* front READ Front NOTIFY changed)
  Q_PROPERTY(QList<int> rarities READ Rarities NOTIFY changed)  // of the cards that were seen
  Q_PROPERTY(int seen READ Seen NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
  Q_PROPERTY(bool isReady MEMBER isReady_ NOTIFY changed)  // cards can be swiped
  Q_PROPERTY(bool isOver MEMBER isOver_ NOTIFY changed)

 public:
  StorePackAnimationHandler() : BackStop(BackOrder::Busy) {}
  // Lets go of the opening when it is over.
  static void Play(const std::shared_ptr<const PackOpening>& opening, const Sprite& bottom,
                   const Sprite& top);

  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void SlideDown(QPointF way);
  Q_INVOKABLE void CloseButtonAction();

  // Moments of the clips.
  Q_INVOKABLE void OnPlayPackCuttingSound();
  Q_INVOKABLE void OnCardsComeOut();
  Q_INVOKABLE void PopupFinished();
  Q_INVOKABLE void OnMoveDownMid();
  Q_INVOKABLE void OnMoveDownCompleted();

  StoreCardView* Front() const { return mCards.value(0); }
  QList<int> Rarities() const { return rarities_; }
  int Seen() const { return int(rarities_.size()); }
  int Count() const { return opening_ ? int(opening_->cards.size()) : 0; }

 signals:
  void changed();

 private:
  void SetPackImages(const std::shared_ptr<const PackOpening>& opening, const Sprite& bottom,
                     const Sprite& top);
  void SetUpInitialCards();
  void Announce();
  void OnPackUnlockAnimationFinished();

  std::shared_ptr<const PackOpening> opening_;
  Hold cover_, quiet_;
  AudioSource reveal_;  // stops with the card that it announces
  Sprite bottomArt_, topArt_;
  QList<StoreCardView*> mCards;  // the front one first
  StoreCardView* leaving_ = nullptr;
  int mNextIndex = 0;
  QList<int> rarities_;
  bool isReady_ = false, isOver_ = false;
};
