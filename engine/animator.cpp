#include "engine/animator.h"

#include "engine/frames.h"

void Animator::componentComplete() {
  if (!initial.isEmpty()) Play(initial);
}

Clip* Animator::Find(const QString& name) const {
  for (Clip* clip : clips_)
    if (clip->name == name) return clip;
  return nullptr;
}

bool Animator::Play(const QString& name) {
  Clip* clip = Find(name);
  if (!clip || !clip->animation) {
    qWarning("There is no clip %s", qPrintable(name));
    return false;
  }
  Plan(clip);
  return true;
}

QString Animator::Playing() const { return wanted_ ? wanted_->name : current_ ? current_->name : QString(); }

// Never at once: the wish may come out of the very animation that has to end for it.
void Animator::Plan(Clip* clip) {
  const bool isPlanned = wanted_;
  wanted_ = clip;
  if (!isPlanned) Frames::Next(this, [this] { Switch(); });
}

void Animator::Switch() {
  Finish();  // its moments may bring another wish
  current_ = std::exchange(wanted_, nullptr);
  if (!current_) return;
  connect(current_->animation, SIGNAL(finished()), this, SLOT(OnFinished()), Qt::UniqueConnection);
  QMetaObject::invokeMethod(current_->animation, "start");
}

void Animator::Finish() {
  if (!current_) return;
  QObject* animation = std::exchange(current_, nullptr)->animation;
  // One that repeats without end has no end to go to.
  const bool hasEnd = animation->property("loops").toInt() > 0;
  QMetaObject::invokeMethod(animation, hasEnd ? "complete" : "stop");
}

void Animator::OnFinished() {
  Clip* clip = current_;
  if (!clip || clip->animation != sender()) return;  // it was ended by Finish()
  current_ = nullptr;
  if (wanted_) return;
  if (clip->loops)
    Plan(clip);
  else if (Clip* next = Find(clip->next))
    Plan(next);
}
