#include "shell/navigation/tutorial_overlay.h"

#include <QQuickWindow>

static bool CanBeTapped(const Tappable* button) {
  if (!button || !button->isVisible() || !button->window()) return false;
  const QPointF middle = button->mapToScene(button->boundingRect().center());
  return HitTest(button->window()->contentItem(), middle) == button;
}

TutorialOverlay* TutorialOverlay::ShowTradeTutorial(Tappable* button, const QString& info, bool canSkip) {
  if (IsShowingTutorial() || !CanBeTapped(button)) return nullptr;
  auto* overlay = Open<TutorialOverlay>("Prefabs/Common/TutorialOverlay");
  if (!overlay) return nullptr;
  overlay->Follow(button);
  emit overlay->begun(button, info, canSkip);
  return overlay;
}

void TutorialOverlay::DisableTutorial() {
  if (auto* overlay = dynamic_cast<TutorialOverlay*>(BackHandler::Find(BackPriority::Tutorial)))
    overlay->End();
}

void TutorialOverlay::Follow(Tappable* button) {
  button->installEventFilter(this);
  connect(button, &Tappable::clicked, this, [this] {
    emit tapped();
    End();
  });
  connect(button, &QQuickItem::visibleChanged, this, &TutorialOverlay::End);
  connect(button, &QObject::destroyed, this, &TutorialOverlay::End);
}

// Hides the tutorial step as soon as the button is released, so that it doesn't cover what the tap opens.
bool TutorialOverlay::eventFilter(QObject* button, QEvent* event) {
  if (event->type() == QEvent::MouseButtonRelease && static_cast<Tappable*>(button)->IsPressed()) Hide();
  return false;
}

void TutorialOverlay::Hide() {
  OnDismissed();  // starts fading out
  SetActive(false);
}

void TutorialOverlay::End() {
  Hide();
  Destroy(this);
}

void TutorialOverlay::SkipButtonAction() {
  emit skipped();
  End();
}
