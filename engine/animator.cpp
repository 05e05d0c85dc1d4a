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
    qWarning("There is no clip named %s", qPrintable(name));
    return false;
  }
  Request(clip);
  return true;
}

QString Animator::Playing() const {
  return requested_ ? requested_->name : current_ ? current_->name : QString();
}

// Starts the clip in the next frame. Play() may be called by a ScriptAction of the current clip, and a clip
// must not be ended while its own ScriptAction is running.
void Animator::Request(Clip* clip) {
  const bool isSwitchPending = requested_;
  requested_ = clip;
  if (!isSwitchPending) Frames::Next(this, [this] { Switch(); });
}

void Animator::Switch() {
  Finish();  // ends the current clip first, because its ScriptActions may request another one
  current_ = std::exchange(requested_, nullptr);
  if (!current_) return;
  connect(current_->animation, SIGNAL(finished()), this, SLOT(OnFinished()), Qt::UniqueConnection);
  QMetaObject::invokeMethod(current_->animation, "start");
}

void Animator::Finish() {
  if (!current_) return;
  QObject* animation = std::exchange(current_, nullptr)->animation;
  // An endless animation can't be completed, only stopped.
  const bool hasEnd = animation->property("loops").toInt() > 0;
  QMetaObject::invokeMethod(animation, hasEnd ? "complete" : "stop");
}

void Animator::OnFinished() {
  Clip* clip = current_;
  if (!clip || clip->animation != sender()) return;  // Finish() has already ended this clip
  current_ = nullptr;
  if (requested_) return;
  if (clip->loops)
    Request(clip);
  else if (Clip* next = Find(clip->next))
    Request(next);
}
