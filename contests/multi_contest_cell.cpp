#include "contests/multi_contest_cell.h"

#include "api/me.h"
#include "contests/contest_details_view.h"
#include "contests/contest_games_popup.h"
#include "contests/contest_prize.h"
#include "contests/contest_reward_popup.h"
#include "contests/contest_team_creation.h"
#include "contests/multi_contest_manager.h"
#include "engine/markup.h"
#include "shell/format_count.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"
#include "social/chathandler.h"

// Returns the pack among the first-place prizes, or `nullptr` if there is none.
static const ContestReward* PackIn(const ContestData& contest) {
  if (contest.c_rewards.empty()) return nullptr;
  for (const ContestReward& reward : contest.c_rewards[0].rewards)
    if (reward.RewardType() == CommonRewardType::Pack) return &reward;
  return nullptr;
}

void MultiContestCell::Load(const ContestData& contest, const std::shared_ptr<Standing>& savedStanding) {
  if (contest.contest_id != data.contest_id) isBannerShown = false;
  data = contest;
  isOpen_ = false;
  emit changed();
  if (standing) standing->Load(data, savedStanding);
  if (const ContestReward* pack = PackIn(data)) prizePack->Load(pack->img_url);
  if (banner_icon && HasBanner()) banner_icon->Load(data.banner_image);
  const auto showLogo = [this](const Sprite& logo) { team_icon->SetSprite(logo); };
  if (data.team_specific) GameManager::GetInstance()->GetTeamLogo(Me().team_id, {this, showLogo});
  countdown_.Begin(data.freez_time / 1000, {this, [this](qint64 left) { UpdateTimeRemaining(left); }});
}

void MultiContestCell::UpdateTimeRemaining(qint64 left) {
  const bool wasOpen = std::exchange(isOpen_, left > 0);
  isUrgent_ = isOpen_ && left < 300;
  time_ = isOpen_ || data.status == "SCHEDULED" ? FormatDaysRoundedDown(left)
          : data.status == "RUNNING"            ? QStringLiteral("LIVE")
                                                : data.status;
  emit timeChanged();
  if (wasOpen && !isOpen_) onBegin();
}

QString MultiContestCell::Name() const { return Markup::Escape(data.name.toUpper()); }

QString MultiContestCell::Games() const { return FormatCount(qint64(data.c_games.size()), "GAME"); }

QString MultiContestCell::Seats() const {
  return data.t_slots > 0 ? QStringLiteral("%1/%2").arg(data.f_slots).arg(data.t_slots) : QString();
}

QString MultiContestCell::Fee() const {
  if (data.entry_mode == "INAPP") return FormatMoneyPrice(data.bundle_name, data.currency_price);
  return IsForCoins() ? QString::number(data.coin_price) : QStringLiteral("FREE");
}

QString MultiContestCell::Prize() const {
  if (data.c_rewards.empty() || data.c_rewards[0].rewards.empty()) return {};
  return ContestPrize::TextOf(data.c_rewards[0].rewards[0]);
}

bool MultiContestCell::HasPack() const { return PackIn(data); }

bool MultiContestCell::HasChat() const {
  return data.chat && data.joined && (data.status == "SCHEDULED" || data.status == "RUNNING");
}

MultiContestCell::Style MultiContestCell::GetStyle() const {
  return data.team_specific ? Silver : data.vip ? Gold : data.entry_mode == "INAPP" ? Green : Blue;
}

void MultiContestCell::Enter(const ContestData& contest) {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  if (contest.joined) {
    const int panel = QStringList{"SCHEDULED", "COMPLETED", "RUNNING"}.indexOf(contest.status);
    if (panel >= 0) ContestDetailsView::Open(contest, panel);
    return;
  }
  if (contest.vip && !game->vipManager->isUserVIPEnabled)
    return Inform("INFORMATION",
                  "RESERVED FOR VIP USERS\n\nGET VIP ACCESS WITH SELECT PACKS AND COIN BUNDLES");
  const char* refusal = nullptr;
  if (contest.IsFull())
    refusal = "THIS IS A LIMITED ENTRY CONTEST & THE LIMIT IS FULL \n\nPLEASE TRY A DIFFERENT CONTEST";
  else if (contest.HasBegun())
    refusal = "TIME TO CREATE TEAM IS OVER";
  if (!refusal) return ContestTeamCreation::Open(contest);
  const auto showOthers = [] { MultiContestManager::ReturnTo(MultiContestManager::All); };
  Inform("INFORMATION", refusal, {.buttonTapped = {game, showOthers}});
}

void MultiContestCell::CreateTeam() { ContestTeamCreation::Open(data); }
void MultiContestCell::RewardButtonAction() { ContestRewardPopup::Open(data); }
void MultiContestCell::OnGamesButtonAction() { ContestGamesPopup::Open(data); }
void MultiContestCell::OnChatButtonAction() { Chathandler::OpenContest(data.contest_id, data.name); }

void MultiContestCell::SlideBanner() {
  isBannerShown = !isBannerShown;
  emit changed();
}
