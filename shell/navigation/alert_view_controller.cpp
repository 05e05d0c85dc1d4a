#include "shell/navigation/alert_view_controller.h"

#include "engine/stage.h"
#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

void AlertViewController::CreateAlert(AlertModel model, bool align) {
  alertQueue_.push_back(std::make_shared<const AlertModel>(std::move(model)));
  if (!current_) ShowAlert(align);
}

void AlertViewController::CreateAlert(const QString& title, const QString& description, AlertType alertType,
                                      const QStringList& buttonTitles, Callback<bool> action) {
  AlertModel model;
  model.title = title;
  model.description = description;
  model.alertType = alertType;
  model.buttonTitles = buttonTitles;
  if (buttonTitles.isEmpty() && alertType != AlertType::Confirmation)
    model.buttonTitles = QStringList{QStringLiteral("OK")};
  model.buttonTapped = std::move(action);
  CreateAlert(std::move(model));
}

void AlertViewController::RemoveAlert(AlertView* tapped) {
  if (tapped != current_) return;  // its callback removed it already
  current_ = nullptr;
  // After the queue was cleared, its head may be another one's.
  const auto model = tapped->Model();
  std::erase(alertQueue_, model);
  tapped->SetActive(false);
  Destroy(tapped);
  model->gone();
  ShowAgain();
}

void AlertViewController::RemoveAlertWithoutCallBack() {
  if (current_) RemoveAlert(current_);
}

void AlertViewController::ClearAlertQueue() { alertQueue_.clear(); }

void AlertViewController::ShowAgain() {
  // A question that nobody waits for any more needs no answer.
  if (!current_)
    std::erase_if(alertQueue_, [](const auto& model) {
      return model->alertType == AlertType::Confirmation && model->buttonTapped.IsOrphaned();
    });
  if (!current_ && !alertQueue_.empty()) ShowAlert(false);
}

void AlertViewController::ShowAlert(bool align) {
  const auto model = alertQueue_.front();
  QQuickItem* canvas = ChooseCanvas();
  current_ = Templates::Create<AlertView>(model->path, canvas);
  if (!current_) return;
  Fill(current_, canvas);
  current_->SetData(model, align);
  OnAlertShown();
}

QQuickItem* AlertViewController::ChooseCanvas() const {
  const NavigationController* navigation = UIManager::Instance()->UINatigationController;
  if (navigation->alertCanvasTrans) return navigation->alertCanvasTrans;
  if (navigation->topCanvasTrans) return navigation->topCanvasTrans;
  QQuickItem* stage = Stage::Get()->Canvas();
  for (const char* name : {"TopCanvas", "Canvas"})
    if (QQuickItem* canvas = FindNamedBelow(stage, QLatin1String(name))) return canvas;
  return stage;
}
