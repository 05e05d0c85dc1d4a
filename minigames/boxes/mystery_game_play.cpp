#include "minigames/boxes/mystery_game_play.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "engine/templates.h"
#include "minigames/boxes/mystery_total_reward_pop_up.h"
#include "minigames/mini_game_reward_pop_up_view.h"
#include "minigames/unanswered_claim.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/format_count.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/reward_text.h"
#include "shell/sounds.h"

using Box = MysteryBoxAnimationHandler;

MysteryGamePlay* MysteryGamePlay::Create(QQuickItem* parent, AudioSource* backgroundAudioSource) {
  auto* board = Templates::Create<MysteryGamePlay>("Prefabs/MysteryBox/MysteryGamePlay", parent);
  if (!board) return nullptr;
  FillParent(board, parent);
  board->backgroundAudioSource_ = backgroundAudioSource;
  ATSoundManager::Instance()->PlayMusic(backgroundAudioSource, Sounds::Load("mysterybox_music"));
  return board;
}

void MysteryGamePlay::OnCreated() {
  CoinsPopUp::OnPaymentFailed.Listen({this, [this] { hasPaymentFailed_ = true; }});
}

// ---- Start and end of a game

static bool HasUnpaidFoul(const MysteryGameData& game) {
  return game.is_user_got_fumble && !game.paid_for_fumble;
}

static int LastFoul(const MysteryGameData& game) {
  const auto last = std::ranges::find(game.last_level_data, true, &LastLevelData::is_fumble);
  return game.is_user_got_fumble && last != game.last_level_data.end() ? last->box_order : -1;
}

void MysteryGamePlay::SetData(const MysteryGameData& data,
                              const std::vector<MysteryBoxReEntryData>& reentryData, int entryPrice,
                              int level, int lastFumbleIndex, int change) {
  reEntryData_ = reentryData;
  entryPrice_ = entryPrice;
  currentLevel_ = qBound(0, level, Box::kLastPoint);
  fumbleCount_ = data.no_of_entrys + change;
  fumblePrice_ = PriceOf(fumbleCount_ + 2);
  ApplyGameState(data);
  CountRewards();
  fumbleIndex_ = HasUnpaidFoul(data) ? LastFoul(data) : lastFumbleIndex;
  if (HasUnpaidFoul(data)) currentBoxNumber_ = fumbleIndex_;
  isAnimating_ = false;
  for (Box* box : boxes) box->SetActive(false);
  emit entered();
  if (level > Box::kLastPoint) return ShowRewardPopUp();
  if (!level) {
    courtAnimator->Play("Launch");
    PlaySoundManager::PlaySound(ESoundEffect::mysterybox_levels_side_animation);
  }
  Frames::After(this, level ? 0.5 : 1.5, [this] {
    if (HasUnpaidFoul(data_)) return Fumble();
    SetBoxesData();
    OnChangeLevel(currentLevel_);
  });
}

void MysteryGamePlay::Resume(const MysteryGameData& data,
                             const std::vector<MysteryBoxReEntryData>& reentryData) {
  const bool isAtLastFoul = data.is_user_got_fumble && !data.last_level_claimed;
  SetData(data, reentryData, entryPrice_, isAtLastFoul ? data.current_level : data.next_conquer_level,
          isAtLastFoul ? LastFoul(data) : -1, -1);
}

void MysteryGamePlay::Quit() {
  GameOver();
  Destroy(this);
}

void MysteryGamePlay::ApplyGameState(const MysteryGameData& data) {
  data_ = data;
  totals_ = {};
  packs_.clear();
  for (const MysteryBasket& basket : data.rewards) {
    totals_.Add(basket);
    if (basket.RewardType() == CommonRewardType::Pack) AddPacks(basket);
  }
  if (!data.mb_end_time) return expiry_.Stop();
  expiry_.Begin(data.mb_end_time, {this, [this](qint64 left) {
                                     if (!left && !isClaimed_) ShowGameExpirePopUp();
                                   }});
}

void MysteryGamePlay::ShowGameExpirePopUp() {
  Inform("Information", "Oops! your game has expired\nPlease resume games within 24 hours",
         {this, [this] { Quit(); }});
}

// ---- Starting a level

void MysteryGamePlay::SetBoxesData() {
  if (isClaimed_) return;
  SetMusic(true);
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_box_appear);
  for (Box* box : boxes)
    if (box->boxNumber != fumbleIndex_) box->IntialMysteryData(this, currentLevel_);
}

void MysteryGamePlay::OnChangeLevel(int point) {
  currentLevel_ = point;
  isClaimOpen_ = point != Box::kLastPoint;
  if (point == 10) PlaySoundManager::PlaySound(ESoundEffect::mysterybox_scale_out);
  switch (GetLook()) {
    case Box::Jackpot:
      courtAnimator->Play("Jackpot");
      break;
    case Box::Normal:
      courtAnimator->Play("FumblePossible");
      break;
    case Box::Safe:
      PlaySoundManager::PlaySound(ESoundEffect::mysterybox_safe_yard);
      PlaySoundManager::PlaySound(ESoundEffect::mysterybox_big_win_crowd);
      ++totalSafeYards_;
      courtAnimator->Play("Safe");
  }
  emit entered();
  label_.Stop();
  label_ = RunTask(this, SetCurrentYardRewardText());
}

Task MysteryGamePlay::SetCurrentYardRewardText() {
  for (;;) {
    currentYardRewardText_ = GetLook() == Box::Jackpot ? "JACKPOT POINT"
                             : GetLook() == Box::Safe  ? "SAFE POINT"
                                                       : "FOUL POSSIBLE";
    emit changed();
    co_await Seconds(2.5);
    currentYardRewardText_ = "PICK A BOX";
    emit changed();
    co_await Seconds(10);
  }
}

void MysteryGamePlay::SetLabel(const QString& text) {
  label_.Stop();
  currentYardRewardText_ = text;
  emit changed();
}

void MysteryGamePlay::LowerMusic() {
  if (backgroundAudioSource_) backgroundAudioSource_->volume = 0.15;
}

void MysteryGamePlay::SetMusic(bool isPlaying) {
  if (!backgroundAudioSource_) return;
  backgroundAudioSource_->volume = 1;
  if (!isPlaying)
    backgroundAudioSource_->Pause();
  else if (!backgroundAudioSource_->Clip().IsNull() && !backgroundAudioSource_->IsPlaying())
    backgroundAudioSource_->Play();
}

// ---- Picking a box

void MysteryGamePlay::CheckBox(int boxNumber) {
  if (isAnimating_ || isTapped_ || isClaimed_) return;
  isAnimating_ = true;
  currentBoxNumber_ = boxNumber;
  emit changed();
  PlaySoundManager::PlaySound(ESoundEffect::mysterybox_tap_box);
  MysteryLevelBody body;
  body.attributes = {currentLevel_, boxNumber, data_._id, data_.u_id};
  const auto picked = [this](bool success, const MysteryGameData& data) {
    if (success) return OnPicked(data);
    FetchGameState([this](const MysteryGameData& game) {
      if (game.next_conquer_level != currentLevel_ || HasUnpaidFoul(game)) Resume(game, reEntryData_);
    });
  };
  APIHandler::GetInstance()->MysteryBoxLevel(body, WithScreenBlocked(this, picked));
}

void MysteryGamePlay::FetchGameState(std::function<void(const MysteryGameData&)> callback) {
  const auto received = [this, callback](bool success, const MysteryGameData& game) {
    isAnimating_ = isClaimed_ = false;
    emit changed();
    if (success && (game._id != data_._id || !game.paid)) return Quit();
    callback(success ? game : data_);
  };
  APIHandler::GetInstance()->CreateMysteryBox(WithScreenBlocked(this, received));
}

const MysteryBasket* MysteryGamePlay::FindBasket() const {
  const auto level = std::ranges::find(data_.levels, currentLevel_, &MysteryLevel::level_no);
  if (level == data_.levels.end()) return nullptr;
  const auto basket = std::ranges::find(level->baskets, currentBoxNumber_, &MysteryBasket::box_order);
  return basket == level->baskets.end() ? nullptr : &*basket;
}

void MysteryGamePlay::OnPicked(const MysteryGameData& data) {
  ApplyGameState(data);
  const MysteryBasket* picked = FindBasket();
  if (!picked) return Resume(data, reEntryData_);
  const bool isFoul = picked->RewardType() == CommonRewardType::Fumble;
  const auto level = std::ranges::find(data_.levels, currentLevel_, &MysteryLevel::level_no);
  for (Box* box : boxes) {
    const auto basket = std::ranges::find(level->baskets, box->boxNumber, &MysteryBasket::box_order);
    if (basket != level->baskets.end()) box->SetMysteryFullData(*basket);
    if (box->boxNumber == currentBoxNumber_)
      box->SelectedAnimation();
    else if (box->boxNumber != fumbleIndex_)
      isFoul ? box->DisappearAnimation() : box->UnselectedAnimation();
  }
  ++picks_[currentBoxNumber_ - 1];
  fumbleIndex_ = isFoul ? currentBoxNumber_ : -1;
  if (isFoul) isClaimOpen_ = false;
  SetLabel({});
  RunTask(this, AddReward(*picked));
}

// Adds the packs in a box to the number of packs of the same kind.
void MysteryGamePlay::AddPacks(const MysteryBasket& basket) {
  const auto known = std::ranges::find(packs_, basket.meta_id, &MysteryPackReward::id);
  if (known != packs_.end()) {
    known->cnt += basket.cnt;
    return;
  }
  MysteryPackReward pack = basket.item_list.empty() ? MysteryPackReward() : basket.item_list[0];
  pack.id = basket.meta_id;
  pack.cnt = basket.cnt;
  packs_.push_back(pack);
}

void MysteryGamePlay::CountRewards() {
  using enum CommonRewardType;
  totalCoins_ = totals_.Of(Coins);
  totalPack_ = totals_.Of(Pack);
  totalSleeves_ = totals_.Of(Sleeves) + totals_.Of(HardCovers);
  totalVIP_ = totals_.Of(VIP);
  emit changed();
}

static QString WonText(const MysteryBasket& basket) {
  const CommonRewardType kind = basket.RewardType();
  if (kind == CommonRewardType::Fumble) return "OH NO ! FOUL";
  QString won = RewardText(basket.cnt, kind);
  if (kind == CommonRewardType::VIP) won = FormatCount(basket.cnt, "HOUR") + " OF VIP";
  if (kind == CommonRewardType::Pack && !basket.item_list.empty() &&
      !basket.item_list[0].pack_display_name.isEmpty())
    won =
        QString("%1 %2").arg(basket.cnt).arg(Markup::Escape(basket.item_list[0].pack_display_name.toUpper()));
  return "YOU WON " + won;
}

// Updates the counters and shows the reward's name, timed to match the opening animation of the box.
Task MysteryGamePlay::AddReward(MysteryBasket basket) {
  co_await Seconds(2.5);
  CountRewards();
  co_await Seconds(0.2);
  rewardText_ = WonText(basket);
  emit changed();
  rewardBGAnim->Play("Show");
}

void MysteryGamePlay::ShowCongratulations() { jackPotAnimator->Play("Congratulations"); }

void MysteryGamePlay::OnAnimationOver() {
  isAnimating_ = false;
  emit changed();
  if (currentLevel_ == Box::kLastPoint) return ShowRewardPopUp();
  if (fumbleIndex_ > 0) return Fumble();
  OnChangeLevel(currentLevel_ + 1);
  Frames::After(this, 0.6, [this] { SetBoxesData(); });
}

// ---- Claiming the rewards

void MysteryGamePlay::OnClaimAction() {
  if (!CanClaim() || isTapped_) return;
  // At the last level, don't ask for confirmation, because there are no better rewards to play for.
  if (currentLevel_ == Box::kLastPoint) return ShowRewardPopUp();
  isTapped_ = true;
  emit changed();
  Frames::After(this, 0.5, [this] {
    isTapped_ = false;
    emit changed();
    Confirm("WARNING",
            "ARE YOU SURE YOU WANT TO EXIT?\n<color=#FFC300FF>REWARDS GET BETTER AT EVERY POINT</color>",
            {"CANCEL", "CLAIM"}, {this, [this] { ShowRewardPopUp(); }}, {.isLeftDefault = true});
  });
}

void MysteryGamePlay::RewardButtonAction() {
  if (HasRewards()) PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  MysteryTotalRewardPopUp::Open(totals_, packs_);
}

void MysteryGamePlay::ShowRewardPopUp() {
  if (std::exchange(isClaimed_, true)) return;
  ExitAnalytics(false);
  HitClaimAnalytics();
  SetMusic(false);
  emit changed();
  Claim(data_._id, totals_, this);
}

// GameManager owns the callback, so that the rewards are shown even if the user has left this screen.
void MysteryGamePlay::Claim(const QString& id, const RewardTotals& rewards, QPointer<MysteryGamePlay> board) {
  const auto claimed = [=](bool success, const MysteryBoxClaimData& data, bool timedOut) {
    if (timedOut)
      return ResolveUnansweredClaim(&APIHandler::CreateMysteryBox, id, [=](bool hasArrived) {
        if (hasArrived) return Claim(id, rewards, board);
        if (board) board->OnClaimed(false);
      });
    if (board) board->OnClaimed(success);
    if (success)
      MiniGameRewardPopUpView::Open(rewards, data, "MysteryBox", {board, [board] { board->Quit(); }});
  };
  APIHandler::GetInstance()->ClaimMysteryBox(id, WithScreenBlocked(GameManager::GetInstance(), claimed));
}

void MysteryGamePlay::OnClaimed(bool success) {
  if (!success)
    return FetchGameState([this](const MysteryGameData&) {
      isClaimOpen_ = true;
      SetMusic(true);
      emit changed();
    });
  label_.Stop();
  for (Box* box : boxes) box->SetActive(false);
}

// ---- Fouls

// Returns the price of continuing after a foul. Beyond the end of the price table, its last price applies.
int MysteryGamePlay::PriceOf(int entry) const {
  if (reEntryData_.empty()) return 0;
  const auto row = std::ranges::find(reEntryData_, qMin(entry, int(reEntryData_.size())),
                                     &MysteryBoxReEntryData::no_of_entry);
  return row == reEntryData_.end() ? reEntryData_.back().coins : row->coins;
}

void MysteryGamePlay::Fumble() {
  SetLabel({});
  ++fumbleCount_;
  fumbleButtonDescription_.clear();
  fumbleDescription_ =
      fumblePrice_
          ? QString("PAY <color=#FFDB2BFF>%1 COINS</color> TO KEEP PLAYING OR QUIT TO LOSE ALL REWARDS")
                .arg(fumblePrice_)
          : "PLAY ON FOR FREE";
  CreateFumbleAlert();
}

void MysteryGamePlay::CreateFumbleAlert() {
  fumbleAlert_ = Templates::Create<BustCardPopUp>("Prefabs/MysteryBox/BustCardPopUp", this);
  if (!fumbleAlert_) return;
  FillParent(fumbleAlert_, this);
  fumbleAlert_->SetData(fumbleDescription_, fumblePrice_, totalPack_, totalVIP_, totalCoins_, totalSleeves_,
                        fumbleButtonDescription_, {this, [this](int answer) {
                                                     Destroy(fumbleAlert_);
                                                     fumbleAlert_ = nullptr;
                                                     answer ? Pay() : CallUpdateAPI();
                                                     emit changed();
                                                   }});
  emit changed();
}

void MysteryGamePlay::Pay() {
  const int before = Me().score.coins;
  if (before >= fumblePrice_) return PayCoinUpdateAPI();
  hasPaymentFailed_ = false;
  ShowCoinsPopUp("MysteryBox", "Mystery Box",
                 {this, [=, this](bool isBought) { OnStoreClosed(isBought, Me().score.coins - before); }});
}

void MysteryGamePlay::OnStoreClosed(bool isBought, int gain) {
  const int missing = fumblePrice_ - Me().score.coins;
  if (!gain && hasPaymentFailed_) {
    fumbleButtonDescription_.clear();
    fumbleDescription_ = "UH-OH, SOMETHING WENT WRONG. CONTACT SUPPORT IF THE ERROR PERSISTS";
  } else if (gain > 0 && isBought && missing) {
    fumbleButtonDescription_ = missing < 0 ? "CONTINUE" : "BUY COINS";
    fumbleDescription_ = "COINS LOADED SUCCESSFULLY!";
    if (missing > 0)
      fumbleDescription_ += QString(" NEED <color=#FFDB2BFF>%1 COINS</color> MORE TO CONTINUE").arg(missing);
  }
  CreateFumbleAlert();
}

MysteryUpdateBody MysteryGamePlay::FoulAnswerBody(bool playsOn) const {
  MysteryBasket foul;
  foul.typ = "burst";
  if (const MysteryBasket* basket = FindBasket()) foul = *basket;
  MysteryUpdateBody body;
  MysteryUpdateAttributes& answer = body.attributes;
  answer.game_id = data_._id;
  answer.user_id = data_.u_id;
  answer.level_no = currentLevel_;
  answer.is_free = playsOn && !fumblePrice_;
  answer.rewards = {foul};
  answer.re_entry = playsOn;
  answer.reward_type = foul.typ;
  return body;
}

void MysteryGamePlay::PayCoinUpdateAPI() {
  CoinPurchase purchase{fumblePrice_, "MysteryBox"};
  purchase.send = [body = FoulAnswerBody(true)](const Callback<bool>& answered) {
    APIHandler::GetInstance()->PayForFumbleMysteryBox(body, {answered.Owner(), answered});
  };
  PurchaseWithCoins(purchase, {this, [this](bool success) {
                                 if (!success) return OnAnswerFailed();
                                 data_.paid_for_fumble = 1;
                                 totalFumblePaid_ += fumblePrice_;
                                 fumblePrice_ = PriceOf(fumbleCount_ + 2);
                                 isClaimOpen_ = true;
                                 SetLabel("PICK A BOX");
                                 SetBoxesData();
                               }});
}

void MysteryGamePlay::CallUpdateAPI() {
  const auto answered = [this](bool success) { success ? Quit() : OnAnswerFailed(); };
  ExitAnalytics(true);
  APIHandler::GetInstance()->PayForFumbleMysteryBox(FoulAnswerBody(false), WithScreenBlocked(this, answered));
}

void MysteryGamePlay::OnAnswerFailed() {
  FetchGameState([this](const MysteryGameData& game) {
    HasUnpaidFoul(game) ? CreateFumbleAlert() : Resume(game, reEntryData_);
  });
}

// ---- Analytics

void MysteryGamePlay::ExitAnalytics(bool isFoulExit) const {
  QVariantMap values{{"GameId", data_._id},
                     {"EntryCost", entryPrice_ > 0 ? "Coins" : "Free"},
                     {"Amount", entryPrice_},
                     {"CoinBalance", Me().score.coins},
                     {"Status", isFoulExit ? "FoulExit" : ExitStatus()},
                     {"FinalPoint", currentLevel_},
                     {"FoulCount", fumbleCount_},
                     {"SafePointCount", totalSafeYards_},
                     {"SkipFoulCost", totalFumblePaid_}};
  if (isFoulExit) values["FoulPenalty"] = fumblePrice_;
  for (int box = 0; box < 4; ++box)
    if (picks_[box]) values[QString("Box%1TapCount").arg(box + 1)] = picks_[box];
  AnalyticsManager::FireAnalyticsEvent("PointCovered", values);
}

void MysteryGamePlay::HitClaimAnalytics() const {
  QVariantMap values{{"GameId", data_._id}, {"Status", ExitStatus()}, {"Point", currentLevel_}};
  for (const auto& [name, total] :
       {std::pair("VIP", totalVIP_), {"Covers", totalSleeves_}, {"Coins", totalCoins_}, {"Pack", totalPack_}})
    if (total) values[name] = total;
  AnalyticsManager::FireAnalyticsEvent("MysteryBoxReward", values);
}
