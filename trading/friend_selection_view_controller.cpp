#include "trading/friend_selection_view_controller.h"

#include "shell/navigation/ui_manager.h"

void FriendSelectionViewContoller::Open() {
  UIManager::Instance()->CreateSubScreen<FriendSelectionViewContoller>("Prefabs/Views/FriendSelectionPanel");
}
