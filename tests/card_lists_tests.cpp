#include "collection/card_view_panel.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

TEST(CardLists, ShowASubCollection) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Wait(2);
  const auto& groups = GameManager::GetInstance()->allgroups;
  ASSERT_FALSE(groups.empty());
  CardViewPanel::Open(groups.back(), "Fan Favourites");
  phone.Wait(2).Picture("have");
  phone.Tap("ALL").Wait(2).Picture("all");
  phone.Tap("NEED").Wait(2).Picture("need");
  phone.Back();
  phone.Tap("WISHES").Wait(2).Picture("wishes");
  phone.Tap("VAULT").Wait(2).Picture("vault");
  phone.Tap("ALL CARDS").Wait(2).Picture("allcards");
  phone.Tap("2025-26").Wait(2).Picture("2526");
  phone.Tap("FILTER").Wait(1).Picture("filter");
}
