#include "packwars/packwars_view_controller.h"

#include "api/me.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "packwars/packwar_store_view.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/tutorial_screen_scroll.h"
#include "shell/navigation/ui_manager.h"

// Shows the introduction, unless the user has already opened another screen. In that case, they will see it
// next time.
static void ShowIntro() {
  UIManager* ui = UIManager::Instance();
  if (Me().is_pack_battle || Preferences::Has("PackBattleStaticTutorial") || ui->GetSubViewCount()) return;
  QQuickItem* canvas = ui->UINatigationController->AlertCanvas();
  if (auto* intro = Templates::Create("Prefabs/ModuleTutorials/PackBattleTutorialPanel", canvas))
    FillParent(intro, canvas);
}

PackwarsViewController* PackwarsViewController::Get() {
  return qobject_cast<PackwarsViewController*>(UIManager::Instance()->CurrentView());
}

void PackwarsViewController::OnCreated() {
  // Requests the battle's result before the first tab is shown again. Otherwise, the tab would treat the
  // battle as one that the user has left.
  game_.onCompleted.Listen({this, [this](const QString& battle) {
                              landing->GetSummary(battle, true);
                              LoadLandingScreen();
                            }});
  game_.onDismissed.Listen({this, [this] { LoadLandingScreen(); }});
  connect(&game_, &PackwarGameController::changed, this, [this] {
    if (Question() != shownQuestion_) questionOwner_.reset();
  });
}

void PackwarsViewController::OnOpened(const QVariantMap&) {
  tabs->OpenTab(Landing);
  const auto welcome = [this] {
    if (game_.GetStep() == PackwarGameController::Idle) ShowIntro();
  };
  UIManager::Instance()->alertViewController->RunWhenIdle({this, welcome}, 3.5);
}

void PackwarsViewController::ShowStore(const QString& drivenFrom) {
  AnalyticsManager::FireActivity("PackBattle_Store");
  PackwarStoreView::Open(drivenFrom);
}

// Destroys the store directly instead of navigating back, so that the back button stays visible and the tabs
// stay hidden.
void PackwarsViewController::StartBattle(const PackDetail& pack) {
  Destroy(UIManager::Instance()->UINatigationController->TopSubview());
  game_.Init(pack);
}

void PackwarsViewController::LoadLandingScreen() {
  game_.Quit();
  UIManager::Instance()->DismissAllSubviews();
}

QString PackwarsViewController::Question() const {
  if (game_.GetStep() == PackwarGameController::Idle) return {};
  return IsFighting() ? "System will continue on behalf of you, do you still want to quit?"
                      : "Your unused battle pack will be saved under MY PACKS for you to play again.\nDo "
                        "you want to go back?";
}

LeaveQuestion PackwarsViewController::AskBeforeLeaving(BarPart) {
  shownQuestion_ = Question();
  questionOwner_ = std::make_unique<QObject>();
  return {.title = "WARNING",
          .text = shownQuestion_,
          .onLeave = [this] { LoadLandingScreen(); },
          .asker = questionOwner_.get()};
}

bool PackwarsViewController::CanUse(BarPart) { return Me().is_pack_battle || !IsFighting(); }
