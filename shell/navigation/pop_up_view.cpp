#include "shell/navigation/pop_up_view.h"

#include "shell/navigation/ui_manager.h"

// Pop-ups are placed below alerts, because a pop-up may itself show an alert, for example to ask about the
// user's input.
QQuickItem* PopUpView::Canvas() { return UIManager::Instance()->UINatigationController->topCanvasTrans; }

void PopUpView::OnCancelAction() { Destroy(this); }

void PopUpView::OnDismissed() {
  if (window() && isVisible()) CrossFade();
}
