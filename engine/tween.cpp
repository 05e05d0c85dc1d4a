#include "engine/tween.h"

#include <QPointer>
#include <limits>
#include <vector>

#include "engine/frames.h"

struct Tween::Motion {
  struct Part {
    double at;
    std::shared_ptr<Motion> motion;  // nullptr if this part of the sequence is a callback
    std::function<void()> call;
    bool isCalled = false;
    double End() const { return at + (motion ? motion->Total() : 0); }
  };

  QPointer<const QObject> owner;
  bool hasOwner = false;
  double delay = 0, length = 0;
  int times = 1;
  bool isBackAndForth = false;
  QEasingCurve curve = QEasingCurve::OutQuad;
  // reads the start value and returns a function that sets the value for a given progress, from 0 to 1
  std::function<std::function<void(double)>()> begin;
  std::function<void(double)> set;
  std::vector<Part> parts;
  std::function<void()> done;

  double now = 0;
  Frames::Id ticker = 0;

  double Total() const {
    return times == kForever ? std::numeric_limits<double>::infinity() : delay + length * times;
  }

  // Plays the animation from one time to another, in seconds. Plays it backward if `to` is earlier than
  // `from`.
  void Run(double from, double to) {
    if (hasOwner && !owner) return;
    if (from < delay && to < delay && !(set && to < from)) return;
    const double end = times == kForever ? std::numeric_limits<double>::infinity() : length * times;
    from = qBound(0.0, from - delay, end);
    to = qBound(0.0, to - delay, end);
    if (length <= 0) return MoveWithinRun(0, 0, to >= from);
    int run = RunAt(from);
    const int last = RunAt(to);
    while (run != last) {
      const bool isForward = last > run;
      const double runEnd = (isForward ? run + 1 : run) * length;
      PlayPartOfRun(run, from, runEnd);
      run += isForward ? 1 : -1;
      from = runEnd;
      if (!isBackAndForth) Rewind();
    }
    PlayPartOfRun(run, from, to);
  }

  int RunAt(double time) const {
    const int run = int(time / length);
    return times == kForever ? run : qMin(run, times - 1);
  }

  void PlayPartOfRun(int run, double from, double to) {
    from -= run * length;
    to -= run * length;
    if (isBackAndForth && run % 2 == 1) {
      from = length - from;
      to = length - to;
    }
    MoveWithinRun(from, to, to >= from);
  }

  void MoveWithinRun(double from, double to, bool isForward) {
    if (begin) {
      if (!set) set = begin();
      set(length > 0 ? curve.valueForProgress(to / length) : 1);
      return;
    }
    for (size_t i = 0; i < parts.size(); ++i) {
      Part& part = parts[isForward ? i : parts.size() - 1 - i];
      if (qMax(from, to) < part.at || qMin(from, to) > part.End()) continue;
      if (part.motion) {
        part.motion->Run(from - part.at, to - part.at);
      } else if (isForward && !part.isCalled) {
        part.isCalled = true;
        const auto call = part.call;
        call();
      } else if (!isForward) {
        part.isCalled = false;
      }
    }
  }

  // Resets the sequence for its next run without invoking any callbacks.
  void Rewind() {
    if (parts.empty()) return;
    MoveWithinRun(length, 0, false);
  }
};

Tween Tween::Of(const QObject* owner, double seconds, std::function<std::function<void(double)>()> begin) {
  auto motion = std::make_shared<Motion>();
  motion->owner = owner;
  motion->hasOwner = owner;
  motion->length = seconds;
  motion->begin = std::move(begin);
  if (owner) {
    motion->ticker = Frames::EveryFrame(owner, [motion](double passed) {
      const double before = motion->now;
      motion->now += passed;
      motion->Run(before, motion->now);
      if (motion->now >= motion->Total()) Tween(motion).Finish();
    });
  }
  return Tween(motion);
}

Tween Tween::Value(const QObject* owner, double from, double to, double seconds,
                   std::function<void(double)> set) {
  return Of(owner, seconds, [=] { return [=](double part) { set(from + (to - from) * part); }; });
}

Tween Tween::Move(QQuickItem* item, QPointF to, double seconds) {
  return Of(item, seconds, [item, to] {
    return [item, to, from = item->position()](double part) { item->setPosition(from + (to - from) * part); };
  });
}

Tween Tween::Scale(QQuickItem* item, double to, double seconds) {
  return Of(item, seconds, [item, to] {
    return [item, to, from = item->scale()](double part) { item->setScale(from + (to - from) * part); };
  });
}

Tween Tween::Fade(QQuickItem* item, double to, double seconds) {
  return Of(item, seconds, [item, to] {
    return [item, to, from = item->opacity()](double part) { item->setOpacity(from + (to - from) * part); };
  });
}

Tween Tween::Sequence(const QObject* owner) { return Of(owner, 0, {}); }
Tween Tween::Wait(double seconds) { return Of(nullptr, seconds, {}); }

Tween& Tween::Then(const Tween& part) {
  Frames::Stop(part.motion_->ticker);  // stops the part's own updates, because the sequence now advances it
  motion_->parts.push_back({motion_->length, part.motion_, {}});
  motion_->length += part.motion_->Total();
  return part.motion_->done ? Then(part.motion_->done) : *this;
}

Tween& Tween::Then(std::function<void()> call) {
  motion_->parts.push_back({motion_->length, {}, std::move(call)});
  return *this;
}

Tween& Tween::Ease(QEasingCurve::Type curve) {
  motion_->curve = curve;
  return *this;
}

Tween& Tween::After(double seconds) {
  motion_->delay = seconds;
  return *this;
}

Tween& Tween::Repeat(int times, bool backAndForth) {
  motion_->times = times;
  motion_->isBackAndForth = backAndForth;
  return *this;
}

Tween& Tween::OnDone(std::function<void()> call) {
  motion_->done = std::move(call);
  return *this;
}

void Tween::Stop() {
  if (motion_) Frames::Stop(motion_->ticker);
}

void Tween::Finish() {
  if (!IsRunning()) return;
  const auto motion = motion_;  // a callback may destroy this Tween
  Frames::Stop(motion->ticker);
  if (motion->times != kForever) motion->Run(motion->now, motion->Total());
  if (motion->done && motion->owner) motion->done();
}

bool Tween::IsRunning() const { return motion_ && Frames::IsRunning(motion_->ticker); }
