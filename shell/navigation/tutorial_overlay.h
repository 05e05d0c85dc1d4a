#pragma once
#include "engine/button.h"
#include "shell/navigation/pop_up_view.h"

// One step of a tutorial. Darkens everything except one button and points a hand at it. Nothing else can be
// tapped, and the back key is blocked. The step ends when the button is tapped, hidden or destroyed.
class TutorialOverlay : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  TutorialOverlay() : PopUpView(BackPriority::Tutorial) {}

  // Returns nullptr if the button can't be tapped yet or if another step is on the screen. In that case, try
  // again later.
  static TutorialOverlay* ShowTradeTutorial(Tappable* button, const QString& info, bool canSkip = false);
  static void DisableTutorial();
  static bool IsShowingTutorial() { return BackHandler::Find(BackPriority::Tutorial); }

  void OnBack() override {}
  Q_INVOKABLE void SkipButtonAction();

 signals:
  // Tells the QML template which button to point at.
  void begun(QQuickItem* button, const QString& info, bool canSkip);
  void tapped();
  void skipped();

 private:
  void Follow(Tappable* button);
  bool eventFilter(QObject* button, QEvent* event) override;
  void Hide();
  void End();
};
