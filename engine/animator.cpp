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
  if (requested_ || IsRunning()) {
    Request(clip);
    return true;
  }
  Start(clip);
  if (!IsRunning()) return true;
  // Hold the clip's first picture until the next frame. Drawing a new screen for the first time can take so
  // long that the clip would skip its beginning.
  clip->animation->setProperty("paused", true);
  Frames::Next(clip, [clip] { clip->animation->setProperty("paused", false); });
  return true;
}

QString Animator::Playing() const {
  return requested_ ? requested_->name : current_ ? current_->name : QString();
}

bool Animator::IsRunning() const {
  return std::ranges::any_of(clips_, [](const Clip* clip) {
    return clip->animation && clip->animation->property("running").toBool();
  });
}

void Animator::Start(Clip* clip) {
  current_ = clip;
  connect(clip->animation, SIGNAL(finished()), this, SLOT(OnFinished()), Qt::UniqueConnection);
  QMetaObject::invokeMethod(clip->animation, "start");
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
  if (Clip* clip = std::exchange(requested_, nullptr)) Start(clip);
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
