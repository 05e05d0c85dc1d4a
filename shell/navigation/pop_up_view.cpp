#include "shell/navigation/pop_up_view.h"

#include "shell/navigation/ui_manager.h"

// Below the alerts, which may ask about what is filled in here.
QQuickItem* PopUpView::Canvas() { return UIManager::Instance()->UINatigationController->topCanvasTrans; }

void PopUpView::OnCancelAction() { Destroy(this); }
