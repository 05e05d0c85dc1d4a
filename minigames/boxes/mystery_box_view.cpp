#include "minigames/boxes/mystery_box_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "minigames/boxes/reward_item.h"
#include "minigames/sort_rewards.h"
#include "shell/analytics_manager.h"
#include "shell/at_sound_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/purchase/purchase_item.h"
#include "shell/sounds.h"

using Rewards = std::vector<MysteryBoxJackpotRewardsData>;

static constexpr char kIntroSeen[] = "MysteryBoxTutorial";

static void AddTile(const char* path, QQuickItem* row, const MysteryBoxJackpotRewardsData& data,
                    bool isJackPot) {
  if (auto* tile = Templates::Create<RewardItem>(path, row)) tile->SetRewards(data, isJackPot);
}

void MysteryBoxView::OnOpened(const QVariantMap&) {
  AnalyticsManager::FireActivity("MysteryBox_Main");
  AnalyticsManager::FireAnalyticsEvent("ModuleVisits", {{"Module", "MysteryBox"}});
  Reload();
  ShowIntro();
  Frames::After(this, 2, [this] {
    if (currentState == MysteryBoxState::LandingPage) PlayLobbyMusic();
  });
}

void MysteryBoxView::PlayLobbyMusic() {
  // the volume is still reduced if the last game ended while a box was opening
  backgroundAudioSource.volume = 1;
  ATSoundManager::Instance()->PlayMusic(&backgroundAudioSource, Sounds::Load("mysterybox_lobby_music"));
}

void MysteryBoxView::ShowIntro() {
  if (Preferences::Has(kIntroSeen)) return;
  auto* intro = PopUpView::Open("Prefabs/MysteryBox/MysteryBox_IntroPanel");
  if (!intro) return;
  Preferences::Set(kIntroSeen, QStringLiteral("true"));
  connect(intro, &QObject::destroyed, this, &MysteryBoxView::MoveRewardsScroll);
}

void MysteryBoxView::MoveRewardsScroll() {
  Frames::After(this, 1, [this] { emit rewardsHinted(); });
}

// Reloads the game's status and, unless they are already loaded, the lists of rewards.
void MysteryBoxView::Reload() {
  SetOffer(Offer::Asking);
  CallStatusAPI({});
  APIHandler* api = APIHandler::GetInstance();
  if (rewardPanelTransform->childItems().isEmpty())
    api->GetMysteryJackPotRewards("all", {this, [this](bool success, const Rewards& rewards) {
                                            if (success) SetRewardScroll(rewards);
                                          }});
  if (rewardOfTheDayParentTransform->childItems().isEmpty())
    api->GetMysteryJackPotRewards("jackpot", {this, [this](bool success, const Rewards& rewards) {
                                                if (success) SetJackpotScroll(rewards);
                                              }});
}

void MysteryBoxView::SetRewardScroll(Rewards rewards) {
  if (!rewardPanelTransform->childItems().isEmpty()) return;
  MysteryBoxJackpotRewardsData foul;
  foul.type = "burst";
  rewards.push_back(foul);
  SortRewards(rewards);
  for (const auto& reward : rewards)
    AddTile("Prefabs/MysteryBox/RewardItem", rewardPanelTransform, reward, false);
  MoveRewardsScroll();
}

void MysteryBoxView::SetJackpotScroll(Rewards rewards) {
  if (!rewardOfTheDayParentTransform->childItems().isEmpty()) return;
  SortRewards(rewards);
  const auto add = [this](const MysteryBoxJackpotRewardsData& reward) {
    AddTile("Prefabs/MysteryBox/JackpotItem", rewardOfTheDayParentTransform, reward, true);
  };
  for (const auto& reward : rewards) {
    if (reward.RewardType() != CommonRewardType::Pack) {
      add(reward);
      continue;
    }
    MysteryBoxJackpotRewardsData packData = reward;
    for (const MysteryPackReward& pack : reward.item_list) {
      packData.item_list = {pack};
      add(packData);
    }
  }
}

// Requests the status and the current game at the same time, and updates the page after both replies. Calls
// `answered` only if both requests have succeeded.
void MysteryBoxView::CallStatusAPI(const Callback<>& answered) {
  struct Replies {
    std::optional<MysteryBoxStatusData> status;
    std::optional<MysteryGameData> game;
    int count = 0;
  };
  const auto replies = std::make_shared<Replies>();
  const auto receive = [=, this](auto Replies::*reply) {
    return [=, this](bool success, const auto& data, bool) {
      if (success) (*replies).*reply = data;
      if (++replies->count < 2) return;
      if (!replies->status || !replies->game) return SetOffer(Offer::Unanswered);
      _statusData = *replies->status;
      _data = *replies->game;
      SetView();
      answered();
    };
  };
  APIHandler::GetInstance()->GetMysteryBoxStatus({this, receive(&Replies::status)});
  APIHandler::GetInstance()->CreateMysteryBox({this, receive(&Replies::game)});
}

void MysteryBoxView::SetView() {
  if (!_data.paid) {
    const auto update = [this](qint64 left) {
      timerText = FormatClock(left);
      SetOffer(left ? Offer::PaidGame : Offer::FreeGame);
    };
    return timer_.Begin(_statusData.free_game_time, {this, update});
  }
  SetOffer(Offer::RunningGame);
  if (_data.mb_end_time)
    timer_.Begin(_data.mb_end_time, {this, [this](qint64 left) {
                                       if (!left) ShowGameExpirePopUp();
                                     }});
}

void MysteryBoxView::SetOffer(Offer now) {
  if (now == Offer::Asking || now == Offer::Unanswered) timer_.Stop();
  offer = now;
  emit changed();
}

void MysteryBoxView::ShowGameExpirePopUp() {
  Inform("Information", "Oops! your game has expired\nPlease resume games within 24 hours");
  Reload();
}

void MysteryBoxView::StartPayGame() {
  if (GameManager::GetInstance()->IsRegisteredUser() && Me().score.coins < Price())
    return ShowCoinsPopUp("MysteryBox", "Mystery Box");
  Enter(offer);
}

// Before starting a game, checks again whether it is free, paid or already running, because the user may have
// played on another device. If that has changed, updates the screen instead of starting the game, so that a
// tap on a free game never costs coins.
void MysteryBoxView::Enter(Offer tapped) {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  CallStatusAPI({this, [=, this, busy = std::make_shared<BusyIndicator>(this)] {
                   if (offer != tapped) return;
                   tapped == Offer::RunningGame ? ResumeGame() : Pay(tapped == Offer::PaidGame ? Price() : 0);
                 }});
}

void MysteryBoxView::Pay(int entryPrice) {
  CoinPurchase purchase;
  purchase.price = entryPrice;
  purchase.source = "MysteryBox";
  purchase.send = [id = _data._id](const Callback<bool>& answered) {
    APIHandler::GetInstance()->MysteryBoxEntryPay(id, {answered.Owner(), answered});
  };
  const auto ended = [=, this](bool success) {
    if (!success) return Reload();
    AnalyticsManager::FireAnalyticsEvent("StartMysteryBox", {{"EntryCost", entryPrice ? "Coins" : "Free"},
                                                             {"Amount", entryPrice},
                                                             {"CoinBalance", Me().score.coins},
                                                             {"GameId", _data._id}});
    AnalyticsManager::FireActivity("MysteryBox_Play");
    if (MysteryGamePlay* board = OpenBoard())
      board->SetData(_data, _statusData.rentryData, entryPrice, Point(), -1, 0);
  };
  PurchaseWithCoins(purchase, {this, ended});
}

void MysteryBoxView::ResumeGame() {
  if (MysteryGamePlay* board = OpenBoard()) board->Resume(_data, _statusData.rentryData);
}

MysteryGamePlay* MysteryBoxView::OpenBoard() {
  MysteryGamePlay* board = MysteryGamePlay::Create(gamePage, &backgroundAudioSource);
  if (!board) return nullptr;
  timer_.Stop();  // not needed during the game: MysteryGamePlay has its own timer to end an expired game
  currentState = MysteryBoxState::Game;
  emit changed();
  board->GameOver.Listen({this, [this] { GameOver(); }});
  return board;
}

void MysteryBoxView::GameOver() {
  currentState = MysteryBoxState::LandingPage;
  PlayLobbyMusic();
  Reload();
}

LeaveQuestion MysteryBoxView::AskBeforeLeaving(BarPart part) {
  if (currentState != MysteryBoxState::Game || part == BarPart::Coins) return {};
  const auto* board = FindBelow<MysteryGamePlay>(gamePage);
  return {.title = "WARNING",
          .text = board && board->HasRewards()
                      ? "<color=#FFC300FF>YOU HAVE UNCLAIMED REWARDS.</color>\nLEAVE ANYWAY?"
                      : "ARE YOU SURE YOU WANT TO EXIT?\n<color=#FFC300FF>REWARDS GET BETTER AT EVERY "
                        "POINT</color>"};
}

void MysteryBoxView::InfoButtonAction() {
  Inform("INFORMATION",
         "Finish your game to claim the earned rewards on time!\n\nUnclaimed rewards expire "
         "<color=#FFC300FF>24 hours</color> after the game starts");
}
