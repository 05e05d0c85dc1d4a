#include "shell/navigation/lesson.h"

#include <QQuickWindow>

static bool CanBeTapped(const Tappable* button) {
  if (!button || !button->isVisible() || !button->window()) return false;
  const QPointF middle = button->mapToScene(button->boundingRect().center());
  return TouchedAt(button->window()->contentItem(), middle) == button;
}

Lesson* Lesson::ShowTradeTutorial(Tappable* button, const QString& info, bool canSkip) {
  if (IsShowingTutorial() || !CanBeTapped(button)) return nullptr;
  auto* lesson = Open<Lesson>("Prefabs/Common/Lesson");
  if (!lesson) return nullptr;
  lesson->Follow(button);
  emit lesson->begun(button, info, canSkip);
  return lesson;
}

void Lesson::DisableTutorial() {
  if (auto* lesson = dynamic_cast<Lesson*>(BackStop::Find(BackOrder::Lesson))) lesson->End();
}

void Lesson::Follow(Tappable* button) {
  button->installEventFilter(this);
  connect(button, &Tappable::clicked, this, [this] {
    emit tapped();
    End();
  });
  connect(button, &QQuickItem::visibleChanged, this, &Lesson::End);
  connect(button, &QObject::destroyed, this, &Lesson::End);
}

// Hides the tutorial step as soon as the button is released, so that it doesn't cover what the tap opens.
bool Lesson::eventFilter(QObject* button, QEvent* event) {
  if (event->type() == QEvent::MouseButtonRelease && static_cast<Tappable*>(button)->IsPressed())
    SetActive(false);
  return false;
}

void Lesson::End() {
  SetActive(false);
  Destroy(this);
}

void Lesson::SkipButtonAction() {
  emit skipped();
  End();
}
