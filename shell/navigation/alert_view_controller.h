#pragma once
#include <QObject>
#include <QPointer>
#include <deque>
#include <memory>

#include "shell/navigation/alert_view.h"
#include "shell/navigation/hold.h"

// Queues alerts and shows them one at a time, oldest first. A question is dropped when the object that asked
// it is destroyed.
class AlertViewController : public QObject {
 public:
  explicit AlertViewController(QObject* parent) : QObject(parent) {}

  AlertHandle CreateAlert(AlertModel model, bool align = false);
  AlertHandle CreateAlert(const QString& title, const QString& description, AlertType alertType,
                          const QStringList& buttonTitles = {}, Callback<bool> action = {});
  // Removes an alert from the screen or from the queue without calling `buttonTapped`.
  void Withdraw(const AlertHandle& alert);

  void RemoveAlert(AlertView* tapped, bool isYes = false);
  void RemoveAlertWithoutCallBack();
  // Empties the queue. An alert that is already on the screen stays until the user closes it.
  void ClearAlertQueue();
  // Returns true if an alert with this title and description is already on the screen or in the queue. Use
  // this to avoid duplicates when several requests fail at once.
  bool HasAlert(const QString& title, const QString& description) const;
  int GetAlertQueueCount() const { return int(alertQueue_.size()); }

  // Holds back new alerts as long as the returned object exists, for example while a pack opens.
  Hold SuspendAlerts();
  // Calls `callback` after `seconds`, but not before all alerts, pop-ups, pack openings and purchases have
  // finished. Use this for pop-ups that the user didn't ask for.
  void RunWhenIdle(const Callback<>& callback, double seconds = 0);
  // Returns true if RunWhenIdle() has callbacks that run as soon as IsBusy() returns false.
  bool HasWaitingCallbacks() const { return !waiting_.expired(); }
  // Returns true until all alerts, pop-ups, pack openings and purchases have finished.
  bool IsBusy() const;

  // Shows the next alert unless one is on the screen already. An alert whose scene was unloaded before the
  // user answered is shown again.
  void ShowNextAlert();
  AlertView* CurrentAlertView() const { return current_; }
  Event<> OnAlertShown;

 private:
  void Drop(std::shared_ptr<const AlertModel> alert, bool isYes = false);
  QQuickItem* ChooseCanvas() const;

  std::deque<std::shared_ptr<const AlertModel>> alertQueue_;
  QPointer<AlertView> current_;
  std::weak_ptr<void> suspension_, waiting_;
};

// Shows a message with an OK button. Calls `then` when it is closed, even by the back key.
void Inform(const QString& title, const QString& text, const Callback<>& then = {});
// Use `alert` to set other properties, such as a picture, or `buttonTapped` for a next step that the back key
// skips.
void Inform(const QString& title, const QString& text, AlertModel alert);
// Asks the user to confirm something. The right button calls `yes`; the left one only closes the alert. Use
// `alert` to set other properties, such as a picture.
void Confirm(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes,
             AlertModel alert = {});
