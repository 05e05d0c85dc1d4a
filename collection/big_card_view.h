#pragma once
#include "api/calls/card_calls.h"
#include "api/models/card.h"
#include "collection/card_context.h"
#include "engine/animator.h"
#include "shell/card_back_view.h"
#include "shell/card_events.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/stream_video.h"
#include "shell/ui/card_face.h"
#include "shell/ui/swipe_direction_helper.h"

// Shows one card at full size, with buttons for everything the user can do with it. This is the only view
// that adds cards to the wishlist, vault or showcase.
class BigCardView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  PART(RemoteImageBehaviour, picture)  // the full-size image; replaces `face` once it has loaded
  PART(StreamVideo, video)             // the card's video, if any; covers the image
  PART(CardBackView, back)
  PART(SwipeDirectionHelper, mMainRayCaster)
  PART(Animator, animatorComponent)
  // the WISH button's heart icon; shows a spinner while the wishlist is being updated
  PART(QQuickItem, heart)
  // the visible buttons, as a combination of Action flags
  Q_PROPERTY(int actions MEMBER actions_ NOTIFY changed)
  Q_PROPERTY(bool isWished READ IsWished NOTIFY changed)
  Q_PROPERTY(bool isWishing MEMBER isWishing_ NOTIFY changed)
  Q_PROPERTY(bool isKeepSafe MEMBER isKeepSafe_ NOTIFY changed)
  Q_PROPERTY(bool isShowcase MEMBER isShowcase_ NOTIFY changed)
  Q_PROPERTY(bool isFlipped MEMBER isFlipped_ NOTIFY changed)
  // whether the card is faded, because the user doesn't own it
  Q_PROPERTY(bool isMissing READ IsMissing NOTIFY changed)
  // whether to show the YOU NEED IT badge, because the card is part of a trade or auction and the user
  // doesn't own it
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY changed)
  Q_PROPERTY(int rarity READ Rarity NOTIFY changed)           // a CardKind
  Q_PROPERTY(QColor glowColor READ GlowColor NOTIFY changed)  // the team's color
  // serial number and print run, such as "12/250"
  Q_PROPERTY(QString centerCardCountText READ SerialText NOTIFY changed)
  // print run, such as "250"; empty if unlimited
  Q_PROPERTY(QString cardGlobalCountText READ LimitText NOTIFY changed)
  Q_PROPERTY(QString cardMyCountText READ CopiesText NOTIFY changed)
  // Album and name of the card's set, such as "2026-27 BASE SET". The same player can be on base cards from
  // different sets.
  Q_PROPERTY(QString setName READ SetName NOTIFY changed)

 public:
  enum Action { Wish = 1, Vault = 2, Show = 4, Trade = 8, Auction = 16, BuyPack = 32 };
  Q_ENUM(Action)

  BigCardView() : PopUpView(BackPriority::FullCard) { backSound.clear(); }
  static void Open(const Card& card, const CardContext& context);
  static int ActionsOf(const Card& card, const CardContext& context, bool isKeepSafe);

  void OnBack() override { CloseAction(); }
  Q_INVOKABLE void BookMarkButtonAction();
  Q_INVOKABLE void KeepsafeButtonAction();
  Q_INVOKABLE void ShowcaseButtonAction();
  Q_INVOKABLE void TradeButtonAction();
  Q_INVOKABLE void BuyOrAuctionButton();
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void OnEndDrag();
  Q_INVOKABLE void CloseAction();

  // Called by the animations in BigCardView.qml.
  Q_INVOKABLE void PlayVideo();  // called when the card's front comes into view
  Q_INVOKABLE void CardSlideDownAnimationCompleted();

  bool IsWished() const { return _item.wishIt; }
  bool IsMissing() const { return !_item.haveIt && !context_.bottomPanelHide; }
  bool IsNeeded() const { return context_.isInTrade && _item.IsNeeded(); }
  int Rarity() const;
  QColor GlowColor() const;
  QString SerialText() const;
  QString LimitText() const;
  QString CopiesText() const;
  QString SetName() const;

 private:
  using CardEvent = Event<bool, const Card&> CardEvents::*;
  using CardCall = void (CardCalls::*)(const QString&, Callback<bool>);

  void SetData(const Card& card, const CardContext& context);
  void LoadCopy();
  void ShowAsLost();
  void SetView();
  void FlipAction();
  void Toggle(bool& mark, const char* name, CardEvent event, CardCall call);
  void OpenMarket(int mod_id, const QString& name, Card card);

  Card _item;
  CardContext context_;
  int actions_ = 0;
  bool isTapAllowed_ = false, isFlipped_ = false, isClosing_ = false;
  bool isWishing_ = false, isKeepSafe_ = false, isShowcase_ = false;
};
