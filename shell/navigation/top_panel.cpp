#include "shell/navigation/top_panel.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/level_info_view.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"
#include "shell/play_sound_manager.h"

static DataHandler* Data() { return GameManager::GetInstance()->dataHandler; }

static constexpr char kNewInAlbum[] = "ShowCollectionsNotifications";
static bool IsInAlbum() { return SceneController::Get()->CurrentScene() == SceneType::AlbumScene; }

static QString TextOf(int coins) {
  return coins > 10'000'000 ? QString::number(double(float(coins) / 1'000'000), 'f', 1) + QLatin1Char('M')
                            : QString::number(coins);
}

void TopPanel::OnCreated() {
  DataHandler* data = Data();
  data->OnUserDetails.Listen({this, [this] { SetView(); }});
  data->OnCoinMove.Listen({this, [this](const DataHandler::CoinMove& move) {
                             if (!areCoinsMoving_) {
                               coinsShown_ = move.before;
                               // Start from the old balance, because the user's record may already include
                               // the new coins.
                               coinsText = TextOf(coinsShown_);
                               emit changed();
                             }
                             areCoinsMoving_ = true;
                             // payments have no coin animation, so update the balance right away
                             if (move.isDeduction) return StartCounting(true);
                             coinsInFlight_ += move.change;
                             emit coinsMoved();
                           }});
  data->OnXPMove.Listen({this, [this] { SetLevelFill(); }});
  data->OnLevelUp.Listen({this, [this](const QColor& color) {
                            emit levelUp(color);
                            SetLevelFill();
                          }});
  GameManager::GetInstance()->OnAlbumGrew.Listen({this, [this] {
                                                    if (IsInAlbum()) return;
                                                    Preferences::Set(kNewInAlbum, 1);
                                                    SetNotificationIcon(1);
                                                  }});
  SceneController::Get()->OnSceneLoadingFinished.Listen({this, [this] {
                                                           SetNoticationCount();
                                                           emit sceneStarted();
                                                         }});
  NotificationManager::Instance()->onNotificationsChanged.Listen({this, [this] { SetNoticationCount(); }});
  Frames::Every(this, 60, [this] { SetNoticationCount(); });
  const QString list = QStringLiteral("Prefabs/Common/NotificationTableView");
  if (!notificationTrans || !Templates::Exists(list)) return;
  if (QQuickItem* panel = Templates::Create(list, notificationTrans)) FillParent(panel, notificationTrans);
}

void TopPanel::OnFirstActive() {
  SetNotificationIcon(Preferences::Int(kNewInAlbum));
  SetView();
}

void TopPanel::SetImage(ButtonSide side, TopBarImages image) {
  if (std::exchange(images_[int(side)], image) == image) return;
  // The left button now has a different action, which the second tap of a double tap must not trigger.
  if (side == ButtonSide::Left) IgnoreTapsBriefly(leftButton);
  emit changed();
}

void TopPanel::SetNotificationIcon(int isActive) {
  redNotificationsIcon = isActive && !IsInAlbum();
  emit changed();
}

void TopPanel::SetView() {
  const auto& user = MyRecord();
  if (!user) return;
  if (!areCoinsMoving_) UpdateCoinsDisplay(user->score.coins);
  levelNumber = QStringLiteral("%1").arg(user->score.level, 2, 10, QLatin1Char('0'));
  emit changed();
  SetLevelFill();
}

void TopPanel::UpdateCoinsDisplay(int coinsCount) {
  coinsText = TextOf(coinsCount);
  setZ(0);
  emit changed();
}

void TopPanel::SetLevelFill() {
  Data()->GetLevelDetails(Me().score.level, {this, [this](const LevelsDetail* level) {
                                               if (level) UpdateLevel(*level);
                                             }});
}

void TopPanel::UpdateLevel(const LevelsDetail& level) {
  const Score& score = Me().score;
  levelColor = Data()->GetLevelBadgeColor();
  fillColor = QColor(level.level_color);
  levelNumber = QStringLiteral("%1").arg(score.level, 2, 10, QLatin1Char('0'));
  if (level.PointsDiff() > 0)
    levelFill = qBound(0.0, double(score.xp_points - level.start_xp) / level.PointsDiff(), 1.0);
  emit changed();
}

void TopPanel::SetNoticationCount() {
  if (!MyRecord()) return;  // the user's record hasn't loaded yet; this function runs again every minute
  APIHandler::GetInstance()->GetNotificationsCount(Me().user_id,
                                                   {this, [this](bool success, int count) {
                                                      if (!success) return;
                                                      if (unreadCount_ >= 0 && count > unreadCount_) {
                                                        // Reload the user's record, because the new
                                                        // notification may be about an accepted trade.
                                                        Data()->GetUpdatedUserDetails(true);
                                                        NotificationManager::Instance()->onNewNotification();
                                                      }
                                                      unreadCount_ = count;
                                                      notificationAlert = count > 0;
                                                      emit changed();
                                                    }});
}

void TopPanel::SetNotificationScreen() {
  UIManager::Instance()->DismissAllSubviews();
  RightButtonAction();
}

void TopPanel::OnDailyCoinsMoveAnimCompleted() {
  coinsInFlight_ = 0;
  StartCounting(false);
}

void TopPanel::StartCounting(bool isDeduction) {
  counting_.Stop();
  counting_ = RunTask(this, CountCoins(isDeduction));
}

// Animates the displayed balance to its new value in ten steps. Coins that are still flying aren't counted
// yet.
Task TopPanel::CountCoins(bool isDeduction) {
  PlaySoundManager::PlaySound(isDeduction ? ESoundEffect::coins_deduct : ESoundEffect::claim_Reward);
  co_await Seconds(0.008);
  const int from = coinsShown_, change = Me().score.coins - coinsInFlight_ - from;
  for (int step = 1; step <= 10; ++step) {
    co_await Seconds(0.04);
    coinsShown_ = qMax(0, from + change / 10 * step);
    coinsText = QString::number(coinsShown_);
    emit changed();
  }
  areCoinsMoving_ = coinsInFlight_ != 0;
  coinsShown_ = Me().score.coins - coinsInFlight_;  // the balance may have changed during the animation
  UpdateCoinsDisplay(coinsShown_);
  co_await NextFrame();
  OnCoinsCountCompleted();
}

void TopPanel::LeftButtonAction() {
  if (!IsBarPartEnabled(BarPart::Back)) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  for (QQuickItem* button : {levelButton, rightButton})
    if (button) button->setEnabled(true);

  UIManager* ui = UIManager::Instance();
  const bool hasSubviews = ui->GetSubViewCount() > 0;
  if (BackHandler* article = BackHandler::Find(BackPriority::Article)) {
    article->OnBack();
    return SetImage(ButtonSide::Left, hasSubviews ? TopBarImages::Back : TopBarImages::Settings);
  }
  if (std::ranges::none_of(ui->UINatigationController->ActiveScreens(), &BaseView::StepBack)) {
    LeaveAfterConfirming(BarPart::Back, [hasSubviews] {
      UIManager* ui = UIManager::Instance();
      if (hasSubviews)
        ui->BackToPreviousScreen();
      else if (ui->GetCurrentScreenID() != ScreenId::Settings)
        SceneController::Get()->SwitchScene(SceneType::SettingsScene);
    });
  }
  buttonPressed(false);
}

void TopPanel::RightButtonAction() {
  if (!IsBarPartEnabled(BarPart::Notifications)) return;
  if (isNotificationShowing) return OnTapAction();
  isNotificationShowing = true;
  emit changed();
  PlaySoundManager::PlaySound(ESoundEffect::notification_swipe);
  AnalyticsManager::FireActivity(QStringLiteral("Notifications"));
  drawerCover_ = UIManager::Instance()->UINatigationController->Cover();
  NotificationManager::Instance()->onNotificationsChanged();
  buttonPressed(true);
}

void TopPanel::OnTapAction() {
  isNotificationShowing = false;
  emit changed();
  PlaySoundManager::PlaySound(ESoundEffect::notification_swipe);
  drawerCover_ = nullptr;
}

void TopPanel::OnStoreLoad() {
  if (!IsBarPartEnabled(BarPart::Coins) || BackHandler::Find(BackPriority::Article)) return;
  LeaveAfterConfirming(BarPart::Coins, [this] { SwitchToStore(); });
}

void TopPanel::SwitchToStore() {
  AnalyticsManager::FireAnalyticsEvent(QStringLiteral("HomeClicks"), {{"TapOn", "Header Coins"}});
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  const QString source = QStringLiteral("HeaderCoins");
  ShowCoinsPopUp(source, source, {this, [cover = UIManager::Instance()->UINatigationController->Cover()] {}});
}

void TopPanel::OnLevelAction() {
  if (!IsBarPartEnabled(BarPart::Level)) return;
  Data()->GetLevelDetails(Me().score.level, {this, [](const LevelsDetail* level) {
                                               if (level) LevelInfoView::Open(*level);
                                             }});
}
