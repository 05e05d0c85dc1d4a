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
  PendingOperation(QObject* owner, QQuickItem* parent) : QObject(owner), blocksScreen_(!parent) {
    if (blocksScreen_) parent = UIManager::Instance()->UINatigationController->AlertCanvas();
    for (const PendingOperation* other : all_)
      if (other->spinner_ && other->spinner_->parentItem() == parent) spinner_ = other->spinner_;
    if (parent && !spinner_ && (spinner_ = Templates::Create("Prefabs/Common/Loading", parent))) {
      FillParent(spinner_, parent);
      spinner_->setEnabled(blocksScreen_);
    }
    all_.append(this);
  }
  ~PendingOperation() override {
    all_.removeOne(this);
    if (!spinner_ || std::ranges::count(all_, spinner_, &PendingOperation::spinner_)) return;
    spinner_->setVisible(false);
    Destroy(spinner_);
  }

  bool BlocksScreen() const { return blocksScreen_; }
  static bool IsScreenCovered() {
    return std::ranges::any_of(all_, [](const PendingOperation* operation) {
      return operation->blocksScreen_ && operation->spinner_;
    });
  }

 private:
  inline static QList<PendingOperation*> all_;
  const bool blocksScreen_;
  QPointer<QQuickItem> spinner_;
};

}  // namespace

BusyIndicator::BusyIndicator(const QObject* owner, QQuickItem* parent)
    : operation_(owner ? new PendingOperation(const_cast<QObject*>(owner), parent) : nullptr) {}

void BusyIndicator::EndAfterReply() {
  const auto* operation = static_cast<const PendingOperation*>(operation_.data());
  const bool hasTimedOut = operation && operation->BlocksScreen() && Call::HasTimedOut();
  End();
  if (!hasTimedOut || PendingOperation::IsScreenCovered()) return;
  if (!UIManager::Instance()->alertViewController->GetAlertQueueCount()) ShowNetworkAlert("OK");
}

void RetryIfTimedOut(const QObject* owner, std::function<void()> retry) {
  constexpr double kRetryDelay = 3;
  if (Call::HasTimedOut()) Frames::After(owner, kRetryDelay, std::move(retry));
}

bool LoadingSpinner::IsLoaderIsRunning() { return PendingOperation::IsScreenCovered(); }
