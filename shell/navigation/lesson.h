#pragma once
#include "engine/button.h"
#include "shell/navigation/pop_up_view.h"

// One step of a lesson: all goes dark but a single button, and a hand points at it. The button stays where it
// is and takes the touch; nothing else does, the bars and the back key neither. It ends with the tap, and by
// itself when the button is gone.
class Lesson : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Lesson() : PopUpView(BackOrder::Lesson) {}

  // None while the button can't be tapped, or another step is shown: whoever teaches tries again.
  static Lesson* ShowTradeTutorial(Tappable* button, const QString& info, bool canSkip = false);
  static void DisableTutorial();
  static bool IsShowingTutorial() { return BackStop::Find(BackOrder::Lesson); }

  void OnBack() override {}
  Q_INVOKABLE void SkipButtonAction();

 signals:
  void begun(QQuickItem* button, const QString& info, bool canSkip);  // point at it
  void tapped();
  void skipped();

 private:
  void Follow(Tappable* button);
  bool eventFilter(QObject* button, QEvent* event) override;
  void End();
};
