#include "shell/navigation/pop_up_view.h"

#include "shell/navigation/ui_manager.h"

// Pop-ups open below alerts, because an alert may ask about the input in a pop-up.
QQuickItem* PopUpView::Canvas() { return UIManager::Instance()->UINatigationController->topCanvasTrans; }

void PopUpView::OnCancelAction() { Destroy(this); }
