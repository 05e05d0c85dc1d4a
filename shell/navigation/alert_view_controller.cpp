#include "shell/navigation/alert_view_controller.h"

#include "engine/frames.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/slide.h"
#include "shell/navigation/ui_manager.h"

// Returns true if the alert is a question, and the object waiting for the answer has been destroyed.
static bool IsAskerGone(const AlertModel& model) {
  return model.alertType == AlertType::Confirmation && model.buttonTapped.IsOrphaned();
}

AlertHandle AlertViewController::CreateAlert(AlertModel model, bool align) {
  model.isAlignedLeft = align;
  const auto alert = std::make_shared<const AlertModel>(std::move(model));
  alertQueue_.push_back(alert);
  ShowNextAlert();
  return alert;
}

AlertHandle AlertViewController::CreateAlert(const QString& title, const QString& description,
                                             AlertType alertType, const QStringList& buttonTitles,
                                             Callback<bool> action) {
  AlertModel model;
  model.title = title;
  model.description = description;
  model.alertType = alertType;
  model.buttonTitles = buttonTitles;
  if (buttonTitles.isEmpty() && alertType != AlertType::Confirmation)
    model.buttonTitles = QStringList{QStringLiteral("OK")};
  model.buttonTapped = std::move(action);
  return CreateAlert(std::move(model));
}

void AlertViewController::Withdraw(const AlertHandle& alert) {
  const auto model = alert.lock();
  if (current_ && current_->Model() == model) return RemoveAlert(current_);
  Drop(model);
}

void AlertViewController::Drop(std::shared_ptr<const AlertModel> alert, bool isYes) {
  if (std::erase(alertQueue_, alert) && alert->closed)
    Frames::Next(alert->closed.Owner(), [closed = alert->closed, isYes] { closed(isYes); });
}

void AlertViewController::RemoveAlert(AlertView* tapped, bool isYes) {
  if (tapped != current_) return;  // the alert's own callback has already removed it
  current_ = nullptr;
  // Don't simply remove the queue's first alert: it may be a newer one, because signing out clears the queue.
  Drop(tapped->Model(), isYes);
  ShowNextAlert();
  // If another alert follows, skip the closing animation: two overlapping scrims would darken the screen.
  current_ ? Destroy(tapped) : tapped->Leave();
}

void AlertViewController::RemoveAlertWithoutCallBack() {
  if (current_) RemoveAlert(current_);
}

// Calls the `closed` callbacks immediately instead of in the next frame. Otherwise, a callback that switches
// the scene could override Logout(), which opens the login scene right after this.
void AlertViewController::ClearAlertQueue() {
  for (const auto& alert : std::exchange(alertQueue_, {})) alert->closed(false);
}

bool AlertViewController::HasAlert(const QString& title, const QString& description) const {
  return std::ranges::any_of(alertQueue_, [&](const auto& alert) {
    return alert->title == title && alert->description == description;
  });
}

Hold AlertViewController::SuspendAlerts() {
  return TakeHold(suspension_, {this, [this](bool isSuspended) {
                                  if (!isSuspended) Frames::Next(this, [this] { ShowNextAlert(); });
                                }});
}

bool AlertViewController::IsBusy() const {
  if (!suspension_.expired() || GetAlertQueueCount() || LoadingSpinner::IsLoaderIsRunning()) return true;
  for (int priority = int(BackPriority::Tutorial); priority <= int(BackPriority::PopUp); ++priority)
    if (BackHandler::Find(BackPriority(priority))) return true;
  return false;
}

void AlertViewController::RunWhenIdle(const Callback<>& callback, double seconds) {
  constexpr double kPause = 0.2;
  if (!seconds && !IsBusy()) return callback();
  const auto retry = [=, this, waiting = seconds ? nullptr : TakeHold(waiting_, {})] {
    RunWhenIdle(callback);
  };
  Frames::After(callback.Owner(), seconds ? seconds : kPause, retry);
}

void AlertViewController::ShowNextAlert() {
  while (suspension_.expired() && !current_ && !alertQueue_.empty()) {
    const auto model = alertQueue_.front();
    QQuickItem* canvas = ChooseCanvas();
    if (!IsAskerGone(*model)) {
      CrossFade();
      current_ = Templates::Create<AlertView>(model->path, canvas);
    }
    // Skip the alert if its QML file couldn't be loaded, or if it's a question and the object waiting for the
    // answer has been destroyed.
    if (!current_) {
      Drop(model);
      continue;
    }
    FillParent(current_, canvas);
    current_->SetData(model);
    if (const QObject* asker = model->buttonTapped.Owner())
      connect(asker, &QObject::destroyed, current_, [this, shown = current_.data()] {
        Frames::Next(shown, [this, shown] {
          if (IsAskerGone(*shown->Model())) RemoveAlert(shown);
        });
      });
    OnAlertShown();
  }
}

QQuickItem* AlertViewController::ChooseCanvas() const {
  if (QQuickItem* canvas = UIManager::Instance()->UINatigationController->AlertCanvas()) return canvas;
  QQuickItem* stage = Stage::Get()->Canvas();
  for (const char* name : {"TopCanvas", "Canvas"})
    if (QQuickItem* canvas = FindNamedBelow(stage, QLatin1String(name))) return canvas;
  return stage;
}

void Inform(const QString& title, const QString& text, const Callback<>& then) {
  Inform(title, text, {.closed = {then.Owner(), then}});
}

void Inform(const QString& title, const QString& text, AlertModel alert) {
  alert.title = title;
  alert.description = text;
  alert.alertType = AlertType::Information;
  UIManager::Instance()->alertViewController->CreateAlert(std::move(alert));
}

void Confirm(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes,
             AlertModel alert) {
  alert.title = title;
  alert.description = text;
  alert.alertType = AlertType::Confirmation;
  alert.buttonTitles = buttons;
  alert.buttonTapped = {yes.Owner(), [yes](bool isSure) {
                          if (isSure) yes();
                        }};
  UIManager::Instance()->alertViewController->CreateAlert(std::move(alert));
}
