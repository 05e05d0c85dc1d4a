#include "profile/profile_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/filter_body.h"
#include "engine/markup.h"
#include "engine/tween.h"
#include "home/achievement_cell.h"
#include "home/achievement_controller.h"
#include "profile/team_edit_panel_view.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/profile_pic_selection_controller.h"

static QString CoinsText(int coins) {
  return coins > 1'000'000 ? QString::number(coins / 1e6, 'f', 2) + "M" : QString::number(coins);
}

void ProfileView::OnFirstActive() {
  AchievementController::ClaimAction.Listen({this, [this] {
                                               achievementCountText = QString::number(Me().badge_count);
                                               emit changed();
                                             }});
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  data->OnScoreUpdate.Listen(
      {this, [this](CommonRewardType kind, int amount) { OnScoreUpdate(kind, amount); }});
  data->OnUserDetails.Listen({this, [this] { ShowUser(Me()); }});
  if (MyRecord()) ShowUser(*MyRecord());
  AchievementsTabSelection();
  AnalyticsManager::FireActivity("Profile");
  AnalyticsManager::FirePage("MYSTATUS");
}

void ProfileView::ShowUser(const UserDetailsResponseModel& user) {
  GameManager::GetInstance()->GetTeamLogo(user.team_id,
                                          {this, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  cardsCountText = QString::number(user.score.cards);
  coinsCountText = CoinsText(user.score.coins);
  playerNameText = Markup::Escape(user.nick_name.toUpper());
  xpCountText = QString::number(user.score.xp_points);
  teamNameText = Markup::Escape(user.fav_team.toUpper());
  tradeCountText = QString::number(user.score.trades);
  achievementCountText = QString::number(user.badge_count);
  emit changed();
  if (!user.profile_picture.isEmpty()) ChangeImage(user.profile_picture);
}

void ProfileView::OnScoreUpdate(CommonRewardType kind, int amount) {
  if (kind == CommonRewardType::XP)
    xpCountText = QString::number(Me().score.xp_points);
  else if (kind == CommonRewardType::Coins)
    coinsCountText = CoinsText(amount);
  else if (kind == CommonRewardType::Cards)
    cardsCountText = QString::number(amount);
  emit changed();
}

void ProfileView::AchievementsTabSelection() {
  APIHandler::GetInstance()->GetAchievementsList(
      {this, [this](bool success, const std::vector<Achievement>& achievements, bool timedOut) {
         if (!success && !timedOut) return;
         for (QQuickItem* row : achievementCellTrans->childItems()) DestroyNow(row);
         addingRows.Stop();
         addingRows = RunTask(this, ShowAchievements(achievements));
         hasNoAchievements = achievements.empty();
         emit changed();
         Frames::After(this, 0.5, [this] { AutoScroll(); });
       }});
}

// Adds one row per frame, because drawing all the badges at once could freeze the app for a moment.
Task ProfileView::ShowAchievements(std::vector<Achievement> achievements) {
  for (const Achievement& achievement : achievements) {
    auto* row =
        Templates::Create<AchievementCell>("Prefabs/Achivements/AchievementCell", achievementCellTrans);
    row->OnLoad(achievement);
    if (!firstClaimable && row->IsClaimable()) firstClaimable = row;
    co_await NextFrame();
  }
}

void ProfileView::AutoScroll() {
  if (!firstClaimable) return;
  const double target = qMin(firstClaimable->y(), achievementPanel->MaxOffset().y());
  Tween::Value(this, achievementPanel->Offset().y(), target, 0.3, [this](double y) {
    achievementPanel->SetOffset({0, y});
  });
}

void ProfileView::ShowcaseTabSelection() {
  showcaseTable->Load([this](const ShowcaseTableView::Page& page) {
    const auto answer = [page](bool success, const std::vector<Card>& cards, bool, bool isMore) {
      page.Answer(success, cards, isMore);
    };
    FilterBody filter;
    if (page.number > 0) filter.attributes.level = Me().score.level;
    APIHandler::GetInstance()->GetAllShowcaseCards(page.number, filter, {this, answer});
  });
}

void ProfileView::OnEditAction() {
  GameManager* game = GameManager::GetInstance();
  game->IsRegisteredUser() ? OnProfilePicAction() : game->CreateOnboardingAlert();
}

void ProfileView::OnProfilePicAction() {
  QQuickItem* canvas = sceneHandler->topCanvas;
  auto* picker = Templates::Create<ProfilePicSelectionController>("Prefabs/Login/ProfilePicView", canvas);
  FillParent(picker, canvas);
  picker->SetDefaultProfilePic(Me().profile_picture,
                               {this, [this](const QString& picture) { ChangeImage(picture); }});
}

void ProfileView::ChangeImage(const QString& picture) {
  GameManager* game = GameManager::GetInstance();
  game->GetProfilePic(picture, true, Me().nick_name,
                      {this, [this](const Sprite& face) { profilePic->SetSprite(face); }});
}

void ProfileView::OnTeamAction() {
  auto* editor =
      UIManager::Instance()->CreateSubScreen<TeamEditPanelView>("Prefabs/User_Profile/TeamEditPanelView");
  if (editor) editor->onSave = {this, [this](const TeamDetailsModel& team) { ChangeTeam(team); }};
}

void ProfileView::ChangeTeam(const TeamDetailsModel& team) {
  const Json attributes = {
      {"fav_team", team.FullTeamName()}, {"team_id", QString::number(team.id)}, {"source", Me().source}};
  const auto changed = [=, this](bool success) {
    if (!success) return;
    UserDetailsResponseModel& user = Me();
    user.fav_team = team.FullTeamName();
    user.team_id = QString::number(team.id);
    ShowUser(user);
    UIManager::Instance()->BackToPreviousScreen();
  };
  APIHandler::GetInstance()->UpdateUserDetails({{"attributes", JsonText(attributes)}},
                                               WithScreenBlocked(this, changed));
}

void ProfileView::OnInfoButtonAction() { PopUpView::Open("Prefabs/Album/CardsInfoPanel"); }
