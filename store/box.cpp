#include "store/box.h"

#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/vip_manager.h"

void Box::Open(const std::vector<PackDetail>&, const QString&, const QString&, int vipSeconds) {
  Inform("Information", "Your packs are in the album");
  GameManager::GetInstance()->vipManager->EnableVIP(vipSeconds);
}
void Box::OpenCovers(CoverType) { Inform("Information", "Your covers are in the album"); }
void Box::OpenReward(CommonRewardType, const Sprite&, Callback<> ended) { ended(); }
