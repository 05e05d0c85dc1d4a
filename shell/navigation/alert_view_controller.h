#pragma once
#include <QObject>
#include <QPointer>
#include <deque>
#include <memory>

#include "shell/navigation/alert_view.h"
#include "shell/navigation/hold.h"

// One alert at a time, first come, first served. A question goes with its asker.
class AlertViewController : public QObject {
 public:
  explicit AlertViewController(QObject* parent) : QObject(parent) {}

  AlertHandle CreateAlert(AlertModel model, bool align = false);
  AlertHandle CreateAlert(const QString& title, const QString& description, AlertType alertType,
                          const QStringList& buttonTitles = {}, Callback<bool> action = {});
  // Unanswered, whether it is on the screen or still waits; the others stay.
  void TakeBack(const AlertHandle& alert);

  void RemoveAlert(AlertView* tapped, bool isYes = false);
  void RemoveAlertWithoutCallBack();
  // The one on the screen stays until it is answered.
  void ClearAlertQueue();
  // In the same words, now or next: one tap can ask for many things, all of which fail alike.
  bool IsSaying(const QString& title, const QString& description) const;
  int GetAlertQueueCount() const { return int(alertQueue_.size()); }

  // New ones wait until nobody holds the answer any more: a pack opens.
  Hold KeepQuiet();
  // For a pop-up that comes by itself: after so many seconds, or when nothing else is on the screen or under
  // way, be it a pack, another pop-up or a sale.
  void AfterQuiet(const Callback<>& what, double seconds = 0);

  // An alert goes down with its scene, unanswered; the next scene shows it again.
  void ShowAgain();
  AlertView* CurrentAlertView() const { return current_; }
  Event<> OnAlertShown;

 private:
  void Drop(std::shared_ptr<const AlertModel> alert, bool isYes = false);
  QQuickItem* ChooseCanvas() const;
  bool IsAnythingElse() const;

  std::deque<std::shared_ptr<const AlertModel>> alertQueue_;
  QPointer<AlertView> current_;
  std::weak_ptr<void> quiet_;
};

// A message with an "OK". What is to follow does so however he puts it away.
void Inform(const QString& title, const QString& text, const Callback<>& then = {});
// "Are you sure?" The left button leaves everything as it is, the right one says yes. A template, a picture
// or a cover of its own stands in `alert`.
void Confirm(const QString& title, const QString& text, const QStringList& buttons, Callback<> yes,
             AlertModel alert = {});
