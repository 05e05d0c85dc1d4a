#include "shell/notification_table_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/clock.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/top_panel.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"

void NotificationTableView::OnCreated() {
  notifications_.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<Notification>& notifications) {
      page.Answer(success, notifications, false);
    };
    const QString user = Me().user_id;
    APIHandler::GetInstance()->GetAllUnreadNotifications(user, 0, {this, answer});
  };
  notifications_.Show(table, [this](NotificationCellView* cell, const Notification& notification) {
    cell->LoadView(notification, {this, [this](const Notification& tapped) { Open(tapped); }});
  });
  SceneController::Get()->OnSceneLoadingFinished.Listen({this, [this] { OnAPICall(); }});
  NotificationManager::Instance()->onNotificationsChanged.Listen({this, [this] { OnAPICall(); }});
}

void NotificationTableView::Open(const Notification& notification) {
  GameManager* game = GameManager::GetInstance();
  const auto open = [=, self = QPointer(this), tapped = notification](bool success) {
    if (!success) return;
    if (self) {
      for (Notification& item : self->notifications_.items)
        if (item.id == tapped.id) item.is_read = 1;
      self->table->Rebind();
      self->setEnabled(false);
      if (TopPanel* bar = UIManager::Instance()->UINatigationController->topPanel) bar->SetNoticationCount();
    }
    // duration of the ticket-tearing animation, in seconds; the next screen opens afterward
    constexpr double kTearDuration = 0.25;
    Frames::After(game, tapped.IsRead() ? 0 : kTearDuration, [=] {
      if (self) self->setEnabled(true);
      UIManager::Instance()->DismissAllSubviews();
      game->deepLinkManager->SwitchScreen(tapped.others);
    });
  };
  LeaveAfterConfirming(BarPart::Notifications, [=, id = notification.id] {
    APIHandler::GetInstance()->UpdateNotificationDetails(id, Me().user_id, WithScreenBlocked(game, open));
  });
}

void NotificationCellView::LoadView(const Notification& notification, Callback<const Notification&> onTap) {
  if (notification.id != notification_.id) isTapped_ = false;
  notification_ = notification;
  onTap_ = std::move(onTap);
  emit changed();
}

QString NotificationCellView::SentTime(qint64 sentTime) {
  const QDateTime sent = QDateTime::fromSecsSinceEpoch(sentTime);
  if (sent.date() != Clock::Local().date()) return sent.toString("MM/dd/yy");
  const int hour = sent.time().hour() % 12;
  return QString::asprintf("%02d:%02d", hour ? hour : 12, sent.time().minute());
}

QColor NotificationCellView::Color() const {
  switch (DeepLinkManager::SceneOf(notification_.others)) {
    case SceneType::TradeScene:
    case SceneType::AlbumScene:
      return "#2f6fe0";
    case SceneType::AuctionScene:
    case SceneType::PackwarScene:
      return "#c62f45";
    case SceneType::SocialScene:
      return IsChat() ? "#1f9a68" : "#7a45dc";
    case SceneType::ContestScene:
    case SceneType::StoreScene:
      return "#c8640c";
    default:
      return "#4a5a92";
  }
}

void NotificationCellView::OnButtonAction() {
  isTapped_ = true;
  emit changed();
  onTap_(notification_);
}
