#include "collection/big_card_view.h"

#include "api/api_handler.h"
#include "api/home_module.h"
#include "api/models/card_lists.h"
#include "api/models/home.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/find_module.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/main_screens.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "store/store_pack_pop_up.h"

void BigCardView::Open(const Card& card, const CardContext& context) {
  if (auto* view = PopUpView::Open<BigCardView>("Prefabs/Album/AlbumCardPanel")) view->SetData(card, context);
}

int BigCardView::ActionsOf(const Card& card, const CardContext& context, bool isKeepSafe) {
  if (context.bottomPanelHide) return 0;
  int actions = 0;
  if (!card.haveIt && context.showOnlyVaultOrShowcase != ECopies::Showcase) actions |= Wish;
  if (card.lock_status) return actions;
  if (card.haveIt) actions |= Vault | Show;
  if (!isKeepSafe) actions |= Trade | (card.haveIt ? Auction : BuyPack);
  return actions;
}

void BigCardView::SetData(const Card& card, const CardContext& context) {
  _item = card;
  context_ = context;
  mMainRayCaster->allowSwiping = true;
  face->Show(card, false);  // without state icons: the buttons below the card already show its state
  picture->Load(card.ImageURL());
  emit changed();
  animatorComponent->Play("Enter");
  if (card.haveIt && card.card_id.isEmpty()) return LoadCopy();
  SetView();
}

// Loads one copy of the card, because a list entry can represent several. All actions then apply to this
// copy.
void BigCardView::LoadCopy() {
  const auto show = [this](bool success, const std::vector<Card>& copies, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Disconnected, {this, [this] { LoadCopy(); }});
    if (!success) return;
    if (copies.empty()) return context_.bottomPanelHide ? SetView() : ShowAsLost();
    const QStringList ids = _item.card_ids;
    const int count = _item.card_count;
    _item = copies.front();
    _item.card_ids = ids;
    _item.card_count = count;
    _item.haveIt = true;
    SetView();
  };
  APIHandler* api = APIHandler::GetInstance();
  const bool isAnyCopy = context_.showOnlyVaultOrShowcase == ECopies::All || _item.card_ids.isEmpty();
  if (isAnyCopy)
    api->GetUserCardIDsFromMeta(UserCardMetaBody{{{_item.card_meta_id}}}, _item.user_id, 1,
                                WithSpinner(this, show));
  else
    api->GetUserCardIDsFromMeta(UserCardBody{{{_item.card_ids.first()}}}, _item.user_id, 1,
                                WithSpinner(this, show));
}

// Called if the card was opened from an outdated list, and the user no longer owns it. Tells the user, and
// reloads the lists.
void BigCardView::ShowAsLost() {
  _item.haveIt = _item.keep_safe = _item.show_case = _item.lock_status = false;
  _item.card_ids.clear();
  SetView();
  Inform("INFORMATION", "YOU NO LONGER OWN THIS CARD");
  GameManager::GetInstance()->OnNewCards();
}

void BigCardView::SetView() {
  PlaySoundManager::PlaySound(ESoundEffect::collection_view_card);
  AnalyticsManager::FirePage("CARD_DETAILS");
  isKeepSafe_ = _item.keep_safe;
  isShowcase_ = _item.show_case;
  isTapAllowed_ = true;
  actions_ = ActionsOf(_item, context_, isKeepSafe_);
  emit changed();
}

int BigCardView::Rarity() const { return CardArt(_item).kind; }

QColor BigCardView::GlowColor() const { return CardArt(_item).team.color; }

QString BigCardView::SerialText() const {
  const QString limit = LimitText();
  return limit.isEmpty() || !_item.card_serial_number
             ? QString()
             : QString("%1/%2").arg(_item.card_serial_number).arg(limit);
}

QString BigCardView::LimitText() const { return _item.card_limit == "99999" ? QString() : _item.card_limit; }

QString BigCardView::CopiesText() const {
  return _item.haveIt && !IsNeeded() ? QString::number(_item.CardCount()) : QString();
}

QString BigCardView::SetName() const {
  const std::vector<NewCollection>& all = GameManager::GetInstance()->allCollections;
  const auto set = std::ranges::find(all, _item.collection_id, &NewCollection::_id);
  return set == all.end() ? QString()
                          : Markup::Escape((set->album_name + ' ' + set->collection_name).toUpper());
}

void BigCardView::TapAction() {
  if (isTapAllowed_) FlipAction();
}

void BigCardView::OnEndDrag() {
  constexpr double kToClose = 60;
  PlaySoundManager::PlaySound(ESoundEffect::swipe_cards_album);
  mMainRayCaster->dragOffset.y() > kToClose ? CloseAction() : FlipAction();
}

void BigCardView::FlipAction() {
  PlaySoundManager::PlaySound(ESoundEffect::store_card_flip);
  isFlipped_ = !isFlipped_;
  emit changed();
  animatorComponent->Play("Flip");
  if (!isFlipped_) return;
  video->StartStreaming({}, {});  // stops the video while the back is visible
  back->SetView(_item);
}

void BigCardView::PlayVideo() {
  if (_item.is_video) video->StartStreaming(_item.video_url, {});
}

// Adds the card to the wishlist, or removes it. Once the server has confirmed the change, updates all open
// card lists, even if the user has already closed the card.
void BigCardView::BookMarkButtonAction() {
  PlaySoundManager::PlaySound(ESoundEffect::collection_wishlist);
  GameManager* game = GameManager::GetInstance();
  const auto show = [](BigCardView* view, bool isWished, bool isAsking) {
    view->_item.wishIt = isWished;
    view->isWishing_ = isAsking;
    emit view->changed();
  };
  show(this, !_item.wishIt, true);
  const auto answered = [=, card = _item, view = QPointer(this)](bool success) {
    if (view) show(view, success ? card.wishIt : !card.wishIt, false);
    if (!success) {
      if (view && Call::HasTimedOut()) ShowNetworkAlert("OK");
      return;
    }
    game->WishListAction(card.wishIt, card);
    AnalyticsManager::FireAnalyticsEvent(
        "WishList", {{"Action", card.wishIt ? "Add" : "Remove"}, {"CardMetaId", card.card_meta_id}});
  };
  const QString id = _item.card_meta_id.isEmpty() ? _item._id : _item.card_meta_id;
  const CardCall call = _item.wishIt ? &CardCalls::WishlistUserCard : &CardCalls::RemoveWishlistUserCard;
  (APIHandler::GetInstance()->*call)(id, WithScreenBlocked(game, answered, heart));
}

void BigCardView::KeepsafeButtonAction() {
  Toggle(isKeepSafe_, "Vault", &CardEvents::KeepsafeAction,
         isKeepSafe_ ? &CardCalls::RemoveKeepSafeUserCard : &CardCalls::AddKeepSafeUserCard);
}

void BigCardView::ShowcaseButtonAction() {
  Toggle(isShowcase_, "Showcase", &CardEvents::ShowcaseAction,
         isShowcase_ ? &CardCalls::RemoveShowcaseUserCard : &CardCalls::AddShowcaseUserCard);
}

void BigCardView::Toggle(bool& mark, const char* name, CardEvent event, CardCall call) {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  const auto answered = [=, this, &mark](bool success) {
    if (!success) return;
    mark = !mark;
    actions_ = ActionsOf(_item, context_, isKeepSafe_);
    emit changed();
    (GameManager::GetInstance()->*event)(mark, _item);
    if (mark)
      AnalyticsManager::FireAnalyticsEvent("CardAction",
                                           {{"Action", name}, {"CardMetaId", _item.card_meta_id}});
  };
  (APIHandler::GetInstance()->*call)(_item.card_id, WithScreenBlocked(this, answered));
}

void BigCardView::TradeButtonAction() {
  Card card = _item;
  // If the user has only one copy, the trade screen expects its ID in `card_ids`, and an empty `card_id`.
  if (card.haveIt && card.card_ids.size() == 1) card.card_id.clear();
  OpenMarket(HomeModule::Trading, "Trade", card);
}

void BigCardView::BuyOrAuctionButton() {
  if (_item.haveIt) return OpenMarket(HomeModule::Auctions, "Auction", _item);
  const PackFilter packs{.collection_id = _item.collection_id, .group_id = _item.group_id};
  StorePackPopUp::Open("FullCard", packs, {this, [this] { Destroy(this); }});
}

// Opens the trading or auction screen, where the user can offer the card.
void BigCardView::OpenMarket(int mod_id, const QString& name, Card card) {
  const MainScreen& market = *std::ranges::find(kMainScreens, mod_id, &MainScreen::module);
  if (UIManager::Instance()->GetCurrentScreenID() == market.id) return;
  if (card.haveIt) card.locked_card_ids.push_back({.card_id = _item.card_id, .source_type = name.toLower()});
  const auto open = [=, wait = std::make_shared<BusyIndicator>(this)](const Modules* module) {
    if (module && module->isLocked)
      return Inform("Information",
                    QString("GET TO LEVEL %1 TO UNLOCK %2").arg(module->level).arg(name.toUpper()));
    const QVariantMap data{
        {"loadTab", 0},
        {"subData", name},
        {card.haveIt ? "proposedCards" : "preferredCards", QVariant::fromValue(std::vector{card})}};
    LeaveAfterConfirming(BarPart::Tab, [=] { SceneController::Get()->SwitchScene(market.scene, data); });
  };
  FindModule(mod_id, {this, open});
}

void BigCardView::CloseAction() {
  if (std::exchange(isClosing_, true)) return;
  mMainRayCaster->setEnabled(false);
  animatorComponent->Play("End");
  PlaySoundManager::PlaySound(ESoundEffect::collection_minimise_card);
}

void BigCardView::CardSlideDownAnimationCompleted() { Destroy(this); }
