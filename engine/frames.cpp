#include "engine/frames.h"

#include <QAbstractAnimation>
#include <QCoreApplication>
#include <QPointer>
#include <QTimer>
#include <map>
#include <memory>
#include <vector>

#include "engine/clock.h"
#include "engine/stage.h"

namespace {

// A shared pointer keeps the function alive if it cancels its own call while running. Running a copy instead
// would lose changes to its captured variables.
using Step = std::shared_ptr<std::function<void(double)>>;

struct Call {
  QPointer<const QObject> owner;
  Step function;
  // In milliseconds, scaled by SetTimeScale(). If `perFrame` is set, the time when the callback was added.
  double due = 0;
  double repeat = -1;  // interval in milliseconds; negative if the callback runs only once
  bool perFrame = false;
  quint64 addedIn = 0;  // the frame in which the callback was added; it runs in a later one
};

// An endless animation that calls `tick` whenever Qt updates its own animations.
class TickingAnimation : public QAbstractAnimation {
 public:
  explicit TickingAnimation(std::function<void()> tick) : tick_(std::move(tick)) {}
  int duration() const override { return -1; }
  // start() calls this with a time of 0. Ignore that call, because no frame has passed yet.
  void updateCurrentTime(int time) override {
    if (time > 0) tick_();
  }

 private:
  std::function<void()> tick_;
};

// the maximum time that EveryFrame() reports for one frame, in milliseconds; also the length of a frame while
// the window is minimized
constexpr double kLongestFrame = 250;

bool IsMinimized() { return Stage::Get() && Stage::Get()->IsPaused(); }

class Loop {
 public:
  static Loop& Get() {
    static Loop* loop = new Loop;  // never deleted, because static objects may still use it on exit
    return *loop;
  }

  quint64 Add(Call call) {
    UpdateTime();
    call.addedIn = frame_;
    call.due += scaledTime_;
    // Opening a screen adds hundreds of callbacks at once. ScheduleNextRun() checks every callback, so skip
    // it if the next frame is already scheduled.
    const bool isScheduled = call.perFrame && ticker_.state() == QAbstractAnimation::Running;
    calls_[++lastId_] = std::move(call);
    if (!isScheduled) ScheduleNextRun();
    return lastId_;
  }
  void Remove(quint64 id) { calls_.erase(id); }
  void RemoveAllOf(const QObject* owner) {
    std::erase_if(calls_, [owner](const auto& entry) { return entry.second.owner == owner; });
  }
  bool Has(quint64 id) const { return calls_.contains(id); }

  void Run() {
    const double before = frameAt_;
    UpdateTime();
    frameAt_ = scaledTime_;
    ++frame_;
    // Animations must not jump ahead after the device has slept, or after a debugger has paused the app.
    const double delta = qMin(kLongestFrame, scaledTime_ - before) / 1000;
    std::vector<quint64> due;
    for (const auto& [id, call] : calls_)
      if (call.addedIn < frame_ && !IsSuspended(call) && (call.perFrame || call.due <= scaledTime_ + 0.5))
        due.push_back(id);
    std::ranges::stable_sort(due, [this](quint64 a, quint64 b) {
      const Call &first = calls_[a], &second = calls_[b];
      if (first.perFrame != second.perFrame) return second.perFrame;
      return !first.perFrame && first.due < second.due;
    });
    for (quint64 id : due) {
      auto found = calls_.find(id);
      if (found == calls_.end()) continue;  // canceled by an earlier callback in this frame
      if (!found->second.owner) {
        calls_.erase(found);
        continue;
      }
      const Step function = found->second.function;
      // If a new screen took long to create, its animations must still start at their beginning.
      const double sinceAdded = (scaledTime_ - found->second.due) / 1000;
      if (found->second.repeat < 0)
        calls_.erase(found);
      else if (!found->second.perFrame)
        found->second.due = NextDueTime(found->second);
      (*function)(qMin(delta, sinceAdded));
    }
    ScheduleNextRun();
  }

  void SetScale(double scale) {
    UpdateTime();
    scale_ = scale;
    ScheduleNextRun();
  }

 private:
  Loop() : ticker_([this] { OnTick(); }) {
    timer_.setSingleShot(true);
    timer_.setTimerType(Qt::PreciseTimer);
    QObject::connect(&timer_, &QTimer::timeout, &timer_, [this] { Run(); });
  }

  // Posts Run() to the event loop, because Qt can tick while another animation is starting, and a callback
  // could delete that animation's objects. Ignores the extra ticks that occur when callbacks start
  // animations.
  void OnTick() {
    if (std::exchange(isRunPending_, true)) return;
    const auto run = [this] {
      if (ticker_.state() == QAbstractAnimation::Running) Run();
      isRunPending_ = false;
    };
    QMetaObject::invokeMethod(&timer_, run, Qt::QueuedConnection);
  }

  // Returns the time at which a repeating callback is due next. Some callbacks count how often they run, so
  // runs missed during a slow frame are made up for, unless the app was frozen for more than five seconds.
  double NextDueTime(const Call& call) const {
    constexpr double kMaxCatchUp = 5000;
    return (scaledTime_ - call.due > kMaxCatchUp ? scaledTime_ : call.due) + call.repeat;
  }

  // Returns whether a callback is paused because the window is minimized. Only repeating callbacks owned by
  // an item are paused, because they only update the screen.
  bool IsSuspended(const Call& call) const {
    return IsMinimized() && call.repeat > 0 && qobject_cast<const QQuickItem*>(call.owner.data());
  }

  void UpdateTime() {
    const qint64 now = Clock::SinceStart();
    scaledTime_ += double(now - realTime_) * scale_;
    realTime_ = now;
  }

  // Starts the animation that calls Run() in every frame and the timer that calls it when the next delayed
  // callback is due, or stops them if they aren't needed.
  void ScheduleNextRun() {
    if (Clock::IsSimulated()) {
      timer_.stop();
      ticker_.stop();
      return;
    }
    bool perFrame = false;
    double next = -1;
    for (auto entry = calls_.begin(); entry != calls_.end();) {
      const Call& call = entry->second;
      if (!call.owner) {
        entry = calls_.erase(entry);
        continue;
      }
      perFrame = perFrame || call.perFrame;
      if (!call.perFrame && !IsSuspended(call) && (next < 0 || call.due < next)) next = call.due;
      ++entry;
    }
    if (perFrame && IsMinimized()) {
      perFrame = false;
      const double frame = frameAt_ + kLongestFrame;
      next = next < 0 ? frame : qMin(next, frame);
    }
    if (perFrame) {
      if (ticker_.state() != QAbstractAnimation::Running) {
        frameAt_ = scaledTime_;
        ticker_.start();
      }
    } else {
      ticker_.stop();
    }
    if (next >= 0 && scale_ > 0)
      timer_.start(int(qBound(0.0, (next - scaledTime_) / scale_, 1e9)));
    else
      timer_.stop();
  }

  std::map<quint64, Call> calls_;
  quint64 lastId_ = 0, frame_ = 1;
  qint64 realTime_ = 0;
  double scaledTime_ = 0, frameAt_ = 0, scale_ = 1;
  bool isRunPending_ = false;  // Run() has been posted or is running
  QTimer timer_;
  TickingAnimation ticker_;
};

Step Share(std::function<void(double)> step) {
  return std::make_shared<std::function<void(double)>>(std::move(step));
}

}  // namespace

Frames::Id Frames::EveryFrame(const QObject* owner, std::function<void(double)> step) {
  return Loop::Get().Add({owner, Share(std::move(step)), 0, 0, true});
}

Frames::Id Frames::Next(const QObject* owner, std::function<void()> function) {
  return Loop::Get().Add(
      {owner, Share([function = std::move(function)](double) { function(); }), 0, -1, true});
}

Frames::Id Frames::After(const QObject* owner, double seconds, std::function<void()> function) {
  return Loop::Get().Add(
      {owner, Share([function = std::move(function)](double) { function(); }), seconds * 1000, -1});
}

Frames::Id Frames::Every(const QObject* owner, double seconds, std::function<void()> function) {
  return Loop::Get().Add({owner, Share([function = std::move(function)](double) { function(); }),
                          seconds * 1000, seconds * 1000});
}

void Frames::Stop(Id& id) {
  if (id) Loop::Get().Remove(id);
  id = 0;
}

void Frames::StopAllOf(const QObject* owner) { Loop::Get().RemoveAllOf(owner); }
bool Frames::IsRunning(Id id) { return Loop::Get().Has(id); }
void Frames::SetTimeScale(double scale) { Loop::Get().SetScale(scale); }

void Frames::Step(int milliseconds) {
  Clock::Advance(milliseconds);
  Loop::Get().Run();
}
