#include "contests/multi_contest_manager.h"

#include "api/api_handler.h"
#include "api/models/others.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "shell/navigation/tutorial_screen_scroll.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"
#include "shell/vip_manager.h"

// Shows the introduction if the user hasn't seen it yet. If they have already opened another screen,
// postpones it until their next visit.
static void ShowIntro() {
  if (Preferences::Has("ContestTutorial") || UIManager::Instance()->GetSubViewCount()) return;
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->AlertCanvas();
  if (auto* intro = Templates::Create<TutorialScreenScroll>("Prefabs/Contest/ContestWelcomePanel", canvas))
    FillParent(intro, canvas);
}

MultiContestManager* MultiContestManager::Get() {
  return qobject_cast<MultiContestManager*>(UIManager::Instance()->CurrentView());
}

void MultiContestManager::itemChange(ItemChange change, const ItemChangeData& data) {
  GeneralBase::itemChange(change, data);
  if (change != ItemChildAddedChange && change != ItemChildRemovedChange) return;
  isCovered =
      std::ranges::any_of(childItems(), [](QQuickItem* item) { return qobject_cast<BaseView*>(item); });
  emit changed();
}

void MultiContestManager::OnCreated() {
  const auto selected = [] {
    if (UIManager::Instance()->GetSubViewCount()) UIManager::Instance()->DismissAllSubviews();
  };
  tabBar->SetTabAction(kTabs, {this, selected});
}

void MultiContestManager::OnDestroyed() {
  if (GameManager::GetInstance()) Chat::DestroyChat();
}

void MultiContestManager::OnOpened(const QVariantMap& data) {
  GameManager* game = GameManager::GetInstance();
  Chat::InitChat();
  game->vipManager->CheckUserVIP();
  // Refreshes the lists once the app store has provided the prices of real-money contests.
  Purchase::Instance()->InitializeIAP({this, [this] {
                                         allContests->Refresh();
                                         myContests->Refresh();
                                       }});
  AnalyticsManager::FireActivity("Contest");
  AnalyticsManager::FireActivity("ContestAll");
  UIManager::Instance()->alertViewController->RunWhenIdle({this, ShowIntro}, 2);
  if (data.value("Data").value<Others>().t != "contest_Rewards") return tabBar->OpenTab(All);
  myContests->Show(EContestSubType::COMPLETED);
  tabBar->OpenTab(MyContests);
}

void MultiContestManager::FindSeason(Callback<bool, const QString&> found) {
  if (!season_id.isEmpty()) return found(true, season_id);
  const auto answered = [=, this](bool success, const std::vector<SeasonMetaData>& seasons) {
    const auto running = std::ranges::find(seasons, "RUNNING", &SeasonMetaData::status);
    if (running != seasons.end()) {
      season_id = running->id;
      SetHelpText(running->info);
    }
    found(success, season_id);
  };
  APIHandler::GetInstance()->GetAllSeasonMetas({this, answered});
}

void MultiContestManager::SetHelpText(const QString& info) {
  helpText =
      QStringLiteral(
          "1.BUILD A TEAM BY CHOOSING CARDS FROM YOUR %1 COLLECTIONS.A MINIMUM OF 4 POSITIONS ARE "
          "REQUIRED TO FORM A TEAM\n\n2.IF YOU NEED MORE CARDS TO FILL YOUR CONTEST TEAM, YOU CAN ALWAYS "
          "GET NEW CARDS FROM PACKS IN THE %1 TOLM STORE AND CONTEST PACKS")
          .arg(info);
}

void MultiContestManager::ReturnTo(Tab tab, const QString& contest_id) {
  UIManager::Instance()->DismissAllSubviews();
  MultiContestManager* hub = Get();
  if (!hub) return;
  tab == All ? hub->allContests->Show(EContestSubType::ALL)
             : hub->myContests->Show(EContestSubType::SCHEDULED, contest_id);
  hub->tabBar->OpenTab(tab);
}
