#include "collection/card_view_panel.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

TEST(CardLists, ShowASubCollection) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Wait(2);
  GameManager::GetInstance()->GetCollection("all");
  phone.Wait(1);
  const auto& groups = GameManager::GetInstance()->allgroups;
  ASSERT_FALSE(groups.empty());
  CardViewPanel::Open(groups[0], "Base Set");
  phone.Wait(2).Picture("have");
  phone.Tap("FILTER").Wait(1).Picture("filter").Back().Wait(1);
  phone.Tap("ALL").Wait(2).Picture("all");
  phone.Tap("NEED").Wait(2).Picture("need");
  phone.Back();
  phone.Tap("WISHES").Wait(2).Picture("wishes");
  phone.Tap("VAULT").Wait(2).Picture("vault");
}
