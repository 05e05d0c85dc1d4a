#include "shell/waiting.h"

#include "api/call.h"
#include "engine/frames.h"
#include "engine/node.h"
#include "engine/templates.h"
#include "shell/navigation/no_answer.h"
#include "shell/navigation/ui_manager.h"

namespace {

// Represents one pending operation. Deleted when the operation ends, or together with its owner.
class WaitMark : public QObject {
 public:
  WaitMark(QObject* owner, QQuickItem* over) : QObject(owner), covers_(!over) {
    if (covers_) over = UIManager::Instance()->UINatigationController->PopUpCanvas();
    for (const WaitMark* other : all_)
      if (other->wheel_ && other->wheel_->parentItem() == over) wheel_ = other->wheel_;
    if (over && !wheel_ && (wheel_ = Templates::Create("Prefabs/Common/Loading", over))) {
      Fill(wheel_, over);
      wheel_->setEnabled(covers_);
    }
    all_.append(this);
  }
  ~WaitMark() override {
    all_.removeOne(this);
    if (!wheel_ || std::any_of(all_.begin(), all_.end(),
                               [this](const WaitMark* other) { return other->wheel_ == wheel_; }))
      return;
    wheel_->setVisible(false);
    Destroy(wheel_);
  }

  bool Covers() const { return covers_; }
  static bool IsScreenCovered() {
    return std::any_of(all_.begin(), all_.end(),
                       [](const WaitMark* mark) { return mark->covers_ && mark->wheel_; });
  }

 private:
  inline static QList<WaitMark*> all_;
  const bool covers_;
  QPointer<QQuickItem> wheel_;
};

}  // namespace

Wait::Wait(const QObject* owner, QQuickItem* over)
    : mark_(owner ? new WaitMark(const_cast<QObject*>(owner), over) : nullptr) {}

void Wait::EndAnswered() {
  const auto* mark = static_cast<const WaitMark*>(mark_.data());
  const bool isSilence = mark && mark->Covers() && Call::IsUnanswered();
  End();
  if (!isSilence || WaitMark::IsScreenCovered()) return;
  if (!UIManager::Instance()->alertViewController->GetAlertQueueCount()) ShowNetworkAlert("OK");
}

void AskAgain(const QObject* owner, std::function<void()> ask) {
  constexpr double kPause = 3;
  if (Call::IsUnanswered()) Frames::After(owner, kPause, std::move(ask));
}

bool LoadingSpinner::IsLoaderIsRunning() { return WaitMark::IsScreenCovered(); }
