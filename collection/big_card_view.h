#pragma once
#include "api/calls/card_calls.h"
#include "api/models/card.h"
#include "collection/card_use.h"
#include "engine/animator.h"
#include "shell/card_back_view.h"
#include "shell/card_events.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/stream_video.h"
#include "shell/ui/card_face.h"
#include "shell/ui/swipe_direction_helper.h"

// One card over the whole screen, and what can be done with it. Here, and nowhere else, a card is wished for,
// put into the vault and put on show.
class BigCardView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  PART(RemoteImageBehaviour, picture)  // the card in its full size, which covers the face
  PART(StreamVideo, film)              // and its film, which covers both
  PART(CardBackView, back)
  PART(SwipeDirectionHelper, mMainRayCaster)
  PART(Animator, animatorComponent)
  PART(QQuickItem, heart)                                 // a wheel turns in it while a wish is on its way
  Q_PROPERTY(int actions MEMBER actions_ NOTIFY changed)  // what is offered, as ActionsOf() says
  Q_PROPERTY(bool isWished READ IsWished NOTIFY changed)
  Q_PROPERTY(bool isWishing MEMBER isWishing_ NOTIFY changed)
  Q_PROPERTY(bool isKeepSafe MEMBER isKeepSafe_ NOTIFY changed)
  Q_PROPERTY(bool isShowcase MEMBER isShowcase_ NOTIFY changed)
  Q_PROPERTY(bool isFlipped MEMBER isFlipped_ NOTIFY changed)
  Q_PROPERTY(bool isMissing READ IsMissing NOTIFY changed)  // not in the player's hands
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY changed)    // by who looks at it in a trade
  Q_PROPERTY(int rarity READ Rarity NOTIFY changed)         // 0 to 2: how much light it deserves
  Q_PROPERTY(QColor light READ Light NOTIFY changed)        // its team's colour
  Q_PROPERTY(QString centerCardCountText READ SerialText NOTIFY changed)  // "12/250"
  Q_PROPERTY(QString cardGlobalCountText READ LimitText NOTIFY changed)   // "250"
  Q_PROPERTY(QString cardMyCountText READ CopiesText NOTIFY changed)

 public:
  enum Action { Wish = 1, Vault = 2, Show = 4, Trade = 8, Auction = 16, BuyPack = 32 };
  Q_ENUM(Action)

  BigCardView() : PopUpView(BackOrder::FullCard) { backSound.clear(); }
  static void Open(const Card& card, const CardUse& use);
  static int ActionsOf(const Card& card, const CardUse& use, bool isKeepSafe);

  void OnBack() override { CloseAction(); }
  Q_INVOKABLE void BookMarkButtonAction();
  Q_INVOKABLE void KeepsafeButtonAction();
  Q_INVOKABLE void ShowcaseButtonAction();
  Q_INVOKABLE void TradeButtonAction();
  Q_INVOKABLE void BuyOrAuctionButton();
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void OnEndDrag();
  Q_INVOKABLE void CloseAction();

  // Moments of its clips.
  Q_INVOKABLE void PlayVideo();  // the front is seen
  Q_INVOKABLE void CardSlideDownAnimationCompleted();

  bool IsWished() const { return _item.wishIt; }
  bool IsMissing() const { return !_item.haveIt && !use_.bottomPanelHide; }
  bool IsNeeded() const { return use_.isInTrade && _item.card_status == 2; }
  int Rarity() const;
  QColor Light() const;
  QString SerialText() const;
  QString LimitText() const;
  QString CopiesText() const;

 signals:
  void changed();

 private:
  struct Market;
  using CardEvent = Event<bool, const Card&> CardEvents::*;
  using CardCall = void (CardCalls::*)(const QString&, Callback<bool>);

  void SetData(const Card& card, const CardUse& use);
  void GetCopy();
  void LoseCard();
  void SetView();
  void FlipAction();
  void Toggle(bool& mark, const char* name, CardEvent told, CardCall call);
  void OpenMarket(const Market& market, Card card);

  Card _item;
  CardUse use_;
  int actions_ = 0;
  bool isTapAllowed_ = false, isFlipped_ = false, isClosing_ = false;
  bool isWishing_ = false, isKeepSafe_ = false, isShowcase_ = false;
};
