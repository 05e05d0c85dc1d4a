#include "shell/navigation/level_info_view.h"

#include "api/api_handler.h"
#include "api/call.h"
#include "api/me.h"
#include "api/models/home.h"
#include "shell/busy_indicator.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void LevelInfoView::Open(const LevelsDetail& level) {
  UIManager* ui = UIManager::Instance();
  QQuickItem* canvas = ui->UINatigationController->AlertCanvas();
  if (!canvas || !ui->CurrentView()) return;
  auto* view = PopUpView::Open<LevelInfoView>("Prefabs/Common/LevelInfoPopUp", canvas);
  if (!view) return;
  if (GameManager::GetInstance()->dataHandler->GetLevelInfo(level.level_number + 1))
    // `end_xp` is still part of the current level; the next one starts 1 XP higher.
    view->SetView(level.end_xp + 1 - Me().score.xp_points);
  view->cover_ = ui->UINatigationController->Cover();
}

void LevelInfoView::SetView(int xpNeed) {
  xpNeedText = QStringLiteral("YOU NEED <color=#FFDB2BFF>%1</color> MORE XP\nTO GET TO THE NEXT LEVEL")
                   .arg(qMax(0, xpNeed));
  emit changed();
}

void LevelInfoView::LoadActivities() {
  const auto show = [this](bool success, const std::vector<XPInfoModel>& activities) {
    isLoading = !success && Call::HasTimedOut();
    if (isLoading) RetryIfTimedOut(this, [this] { LoadActivities(); });
    for (const XPInfoModel& activity : activities)
      rows.append(QVariantMap{{"description", activity.a_name.toUpper()}, {"xpValue", activity.count}});
    emit changed();
  };
  APIHandler::GetInstance()->GetXPInfo({this, show});
}
