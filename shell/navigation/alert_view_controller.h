#pragma once
#include <QObject>
#include <QPointer>
#include <deque>
#include <memory>

#include "shell/navigation/alert_view.h"

// One alert at a time, first come, first served.
class AlertViewController : public QObject {
 public:
  explicit AlertViewController(QObject* parent) : QObject(parent) {}

  void CreateAlert(AlertModel model, bool align = false);
  void CreateAlert(const QString& title, const QString& description, AlertType alertType,
                   const QStringList& buttonTitles = {}, Callback<bool> action = {});

  void RemoveAlert(AlertView* tapped);
  void RemoveAlertWithoutCallBack();
  // The one on the screen stays until it is answered.
  void ClearAlertQueue();
  int GetAlertQueueCount() const { return int(alertQueue_.size()); }

  // An alert goes down with its scene, unanswered; the next scene shows it again.
  void ShowAgain();
  AlertView* CurrentAlertView() const { return current_; }
  Event<> OnAlertShown;

 private:
  void ShowAlert(bool align);
  QQuickItem* ChooseCanvas() const;

  std::deque<std::shared_ptr<const AlertModel>> alertQueue_;
  QPointer<AlertView> current_;
};
