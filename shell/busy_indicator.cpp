#include "shell/busy_indicator.h"

#include "api/call.h"
#include "engine/frames.h"
#include "engine/node.h"
#include "engine/templates.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"

namespace {

// Represents one pending operation. Deleted when the operation ends, or together with its owner.
class PendingOperation : public QObject {
 public:
  PendingOperation(QObject* owner, QQuickItem* over) : QObject(owner), blocksScreen_(!over) {
    if (blocksScreen_) over = UIManager::Instance()->UINatigationController->PopUpCanvas();
    for (const PendingOperation* other : all_)
      if (other->spinner_ && other->spinner_->parentItem() == over) spinner_ = other->spinner_;
    if (over && !spinner_ && (spinner_ = Templates::Create("Prefabs/Common/Loading", over))) {
      FillParent(spinner_, over);
      spinner_->setEnabled(blocksScreen_);
    }
    all_.append(this);
  }
  ~PendingOperation() override {
    all_.removeOne(this);
    if (!spinner_ || std::any_of(all_.begin(), all_.end(), [this](const PendingOperation* other) {
          return other->spinner_ == spinner_;
        }))
      return;
    spinner_->setVisible(false);
    Destroy(spinner_);
  }

  bool BlocksScreen() const { return blocksScreen_; }
  static bool IsScreenCovered() {
    return std::any_of(all_.begin(), all_.end(),
                       [](const PendingOperation* mark) { return mark->blocksScreen_ && mark->spinner_; });
  }

 private:
  inline static QList<PendingOperation*> all_;
  const bool blocksScreen_;
  QPointer<QQuickItem> spinner_;
};

}  // namespace

BusyIndicator::BusyIndicator(const QObject* owner, QQuickItem* over)
    : mark_(owner ? new PendingOperation(const_cast<QObject*>(owner), over) : nullptr) {}

void BusyIndicator::EndAfterReply() {
  const auto* mark = static_cast<const PendingOperation*>(mark_.data());
  const bool isSilence = mark && mark->BlocksScreen() && Call::HasTimedOut();
  End();
  if (!isSilence || PendingOperation::IsScreenCovered()) return;
  if (!UIManager::Instance()->alertViewController->GetAlertQueueCount()) ShowNetworkAlert("OK");
}

void RetryIfTimedOut(const QObject* owner, std::function<void()> ask) {
  constexpr double kPause = 3;
  if (Call::HasTimedOut()) Frames::After(owner, kPause, std::move(ask));
}

bool LoadingSpinner::IsLoaderIsRunning() { return PendingOperation::IsScreenCovered(); }
