#include "minigames/wheel/spin_controller.h"

#include <QEasingCurve>
#include <cmath>

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/random_numbers.h"
#include "engine/stage.h"
#include "engine/tween.h"
#include "minigames/wheel/spin_wheel_panel.h"
#include "minigames/wheel/spinwheel_pack_and_cards_rewards.h"
#include "minigames/wheel/spinwheel_rewards_pop_up.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/play_sound_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/sounds.h"
#include "shell/vip_manager.h"
#include "store/open_pack.h"

namespace {

constexpr double kSegment = 45;
constexpr QEasingCurve::Type kCurves[] = {QEasingCurve::OutCubic, QEasingCurve::OutQuart};
// How much each pin slows the wheel down near the end of a spin, from 0 to 1.
constexpr double kDrag = 0.9;
// Angles in degrees. A pin pushes the pointer from kPushStart to kPushEnd, measured from the pointer's center
// line, and bends it by up to kMaxBend.
constexpr double kPushStart = -2.9, kPushEnd = 4.6, kMaxBend = 26;
constexpr double kPrizeDelay = 0.6;  // pause before the prize is shown, in seconds

void Report(const Spins& wheel, const WheelRewardsData& won) {
  QVariantMap values{{"WheelType", wheel.vip == 1 ? "VIP" : "Regular"}, {"WheelId", wheel.spin_wheel_id}};
  switch (won.RewardType()) {
    case CommonRewardType::Coins:
      values["Coins"] = won.value;
      break;
    case CommonRewardType::Pack:
      values["Pack"] = won.pack_display_name;
      break;
    case CommonRewardType::HardCovers:
      values["HardCovers"] = won.value;
      break;
    case CommonRewardType::Sleeves:
      values["Sleeves"] = won.value;
      break;
    case CommonRewardType::Cards:
      values["CardName"] = won.Card_Full_Name();
      break;
    case CommonRewardType::FreeSpin:
      values["FreeTurn"] = won.value;
      break;
    default:
      break;
  }
  AnalyticsManager::FireAnalyticsEvent("SpinWheel", values);
}

}  // namespace

SpinController::SpinController() : mAudioSpinning(new AudioSource(this)) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &SpinController::textureSizeChanged);
  connect(this, &QQuickItem::heightChanged, this, &SpinController::textureSizeChanged);
}

QSize SpinController::TextureSize() const {
  return (size() * Stage::Get()->PixelsPerUnit()).toSize().expandedTo({1, 1});
}

bool SpinController::IsSpinning() const { return mSpinWheelPanel && mSpinWheelPanel->isSpinning; }

void SpinController::SetData(SpinWheelPanel* panel, const Spins& data, int no_of_spins, int buy_price) {
  mSpinWheelPanel = panel;
  mWheelData = data;
  mNoOfSpins = no_of_spins;
  mBuyPrice = buy_price;
  auto& prizes = mWheelData.spin_wheel_data;
  std::ranges::stable_sort(prizes, {}, &WheelRewardsData::section_no);
  specials = 0;
  for (int i = 0; i < qMin(int(prizes.size()), int(mWheelRewards.size())); ++i) {
    specials |= (prizes[size_t(i)].is_special_rew == 1) << i;
    mWheelRewards[i]->LoadReward(prizes[size_t(i)], this);
  }
  emit changed();
}

QString SpinController::BuyText() const {
  return QString("BUY <color=%1>%2</color> %3")
      .arg(mWheelData.vip == 1 ? "#FFFFFFFF" : "#FFC500FF")
      .arg(mNoOfSpins)
      .arg(mNoOfSpins > 1 ? "SPINS" : "SPIN");
}

void SpinController::OnSpinClicked() {
  if (IsSpinning() || mSpinWheelPanel->mSpinsRemaining <= 0) return;
  if (mSpinWheelPanel->isStale) return mSpinWheelPanel->FetchWheels({this, [this] { OnSpinClicked(); }});
  mSpinWheelPanel->SetSpinning(true);
  const int turns = 5 + RandomNumbers::Below(5);
  mIndexAt = RandomNumbers::Below(int(mWheelData.spin_wheel_data.size()));
  SpinTheWheel(turns * 2.5 / 3, turns * 360 - mIndexAt * kSegment);
  ATSoundManager::Instance()->PlayMusic(mAudioSpinning, Sounds::Load("wheel_turning"));
}

void SpinController::SpinTheWheel(double time, double maxAngle) {
  const double start = std::fmod(mWheel->rotation(), 360), distance = maxAngle - start;
  const QEasingCurve curve(kCurves[RandomNumbers::Below(int(std::size(kCurves)))]);
  const auto turn = [=, this, now = 0.0](double passed) mutable {
    now = qMin(time, now + passed);
    const double progress = now / time, before = mWheel->rotation();
    const double remaining = distance * (1 - curve.valueForProgress(progress));
    // The slower the wheel turns, the more each pin holds it back.
    const double drag = kDrag * progress * kSegment / (2 * M_PI) * std::sin(2 * M_PI * remaining / kSegment);
    mWheel->setRotation(progress < 1 ? maxAngle - remaining - drag : maxAngle);
    suspense = qBound(0.0, (progress - 0.35) / 0.5, 1.0);
    mAudioSpinning->volume = (1 - progress) * (1 - progress);
    BendPointer(before, passed);
    if (progress < 1) return;
    Frames::Stop(turning);
    mAudioSpinning->Stop();
    PlaySoundManager::PlaySound(ESoundEffect::spinWheelRewardSelected);
    Frames::After(this, kPrizeDelay, [this] { ClaimReward(); });
  };
  turning = Frames::EveryFrame(this, turn);
}

void SpinController::BendPointer(double before, double passed) {
  const auto slipped = [](double angle) {
    return int(std::floor((angle + kSegment / 2 - kPushEnd) / kSegment));
  };
  const double now = mWheel->rotation();
  sinceTick += passed;
  if (const int pins = slipped(now) - slipped(before); pins > 0) {
    ticks += pins;
    sinceTick = 0;
    PlaySoundManager::PlaySound("wheel_tick");
  }
  // The angle from the pointer's center line to the nearest pin, in degrees. Positive once the pin has passed
  // the line.
  const double pin = std::remainder(now + kSegment / 2, kSegment);
  bend = kMaxBend * std::exp(-12 * sinceTick) * std::cos(36 * sinceTick);
  if (pin > kPushStart && pin < kPushEnd)
    bend = qMax(bend, kMaxBend * (pin - kPushStart) / (kPushEnd - kPushStart));
  emit turned();
}

void SpinController::ClaimReward() {
  mSpinWheelPanel->DeductSpins();
  // GameManager owns the callback, so that the user gets the prize even after leaving the screen.
  GameManager* game = GameManager::GetInstance();
  const WheelRewardsData won = mWheelData.spin_wheel_data[size_t(mIndexAt)];
  const auto answered = [=, data = mWheelData, wheel = QPointer(this)](bool success,
                                                                       const WheelRewardsData& next) {
    if (success) Report(data, won);
    if (won.RewardType() == CommonRewardType::VIP) game->vipManager->CheckUserVIP();
    if (success && !next.reward_res.pack.empty()) {
      const PacksList& pack = next.reward_res.pack.front();
      const auto seen = [=] { wheel->UpdateWheelReward(next); };
      OpenNewPacks({pack.pack_info, pack.cards, 0, {wheel, seen}}, pack.pack_ids, "Spin_Wheel");
      if (wheel) wheel->mSpinWheelPanel->SetTimer(next.next_spin_time);
    } else if (!wheel) {
      if (success) Inform("INFORMATION", "YOU WON " + WheelRewardData::TextOf(won));
      game->OnNewCards();
    } else if (success) {
      wheel->ShowReward(won, next);
    } else {
      wheel->FinishSpin();
      wheel->mSpinWheelPanel->isStale = true;
      wheel->mSpinWheelPanel->FetchWheels();
      game->OnNewCards();
    }
  };
  APIHandler::GetInstance()->ClaimSpinReward(won.section_no, mWheelData.vip, mWheelData.spin_wheel_id,
                                             {game, answered});
}

void SpinController::ShowReward(const WheelRewardsData& won, const WheelRewardsData& next) {
  const CommonRewardType kind = won.RewardType();
  if (kind == CommonRewardType::FreeSpin)
    mSpinWheelPanel->SetSpins(mSpinWheelPanel->mSpinsRemaining + won.value);
  mSpinWheelPanel->SetTimer(next.next_spin_time);
  mSpinWheelPanel->OnPrizeShown();
  const Callback<> seen(this, [=, this] {
    UpdateWheelReward(next);
    GameManager* game = GameManager::GetInstance();
    game->OnNewCards();
    if (kind == CommonRewardType::VIP) game->vipManager->Celebrate(won.value * 3600);
  });
  PlaySoundManager::PlaySound(ESoundEffect::collection_view_card);
  if (kind == CommonRewardType::Cards)
    SpinwheelPackAndCardsRewards::Open(won, "StartClaim", seen);
  else
    SpinwheelRewardsPopUp::Open(won, seen);
}

void SpinController::UpdateWheelReward(const WheelRewardsData& next) {
  const bool isSpecial = next.is_special_rew == 1;
  mWheelData.spin_wheel_data[size_t(mIndexAt)] = next;
  specials = (specials & ~(1 << mIndexAt)) | isSpecial << mIndexAt;
  mWheelRewards[mIndexAt]->LoadReward(next, this);
  emit changed();
  FinishSpin();
}

// Brightens the screen again and re-enables the wheel.
void SpinController::FinishSpin() {
  Tween::Value(this, suspense, 0, 0.8, [this](double value) {
    suspense = value;
    emit turned();
  });
  mSpinWheelPanel->SetSpinning(false);
}

void SpinController::OnBuySpinNowClicked() {
  if (IsSpinning()) return;
  if (Me().score.coins < mBuyPrice) return ShowCoinsPopUp("SpinWheel", "Spin Wheel");
  const auto send = [id = mWheelData.spin_wheel_id, panel = mSpinWheelPanel](const Callback<bool>& answered) {
    const auto bought = [=](bool success, int spins) {
      answered(success);
      if (panel) success ? panel->SetSpins(spins) : panel->FetchWheels();
    };
    APIHandler::GetInstance()->PurchaseSpin(id, {answered.Owner(), bought});
  };
  const auto buy = [price = mBuyPrice, send] {
    const auto ended = [price](bool success) {
      if (!success) return;
      AnalyticsManager::FireAnalyticsEvent("CoinsAcquisition", {{"Source", "SpinWheel"}, {"Amount", price}});
      AnalyticsManager::FireAnalyticsEvent("BuySpins", {{"SpinCount", "1"}, {"SpinPrice", price}});
    };
    PurchaseWithCoins({price, "BuySpin", send}, {GameManager::GetInstance(), ended});
  };
  Confirm("BUY SPINS",
          QString("Do you want to buy <color=#FFC300FF>%1</color> %2 for <color=#FFC300FF>%3</color> coins")
              .arg(mNoOfSpins)
              .arg(mNoOfSpins > 1 ? "spins" : "spin")
              .arg(mBuyPrice),
          {"CANCEL", "BUY SPIN"}, {this, buy});
}
