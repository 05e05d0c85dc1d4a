#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/ui_manager.h"
#include "store/store_pack_item.h"
#include "tests/phone.h"

// They fly out of what has brought them, and only then the purse counts them.
TEST(Coins, FlyIntoThePurse) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(3);
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  const int before = data->User().score.coins;
  data->AddLocalUserScore(CommonRewardType::Coins, 5000, "IAP");
  CoinsMovingAnimation::Play(FindBelow<StorePackItem>(UIManager::Instance()->CurrentView()));
  phone.Wait(0.4).Picture("flight").Sees(QString::number(before));
  phone.Wait(1).Sees(QString::number(before + 5000));
}
