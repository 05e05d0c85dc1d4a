#include "engine/preferences.h"
#include "shell/waiting.h"
#include "tests/chatter.h"
#include "tests/phone.h"

TEST(SocialScreen, ShowsWhereToGo) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture("players");
  phone.Tap("FRIENDS").Wait(1).Picture("friends");
  phone.Tap("HOW WE TALK HERE").Wait(1).Picture("guidelines").Tap("GOT IT").Wait(1);
  phone.DoesNotSee("HOW WE TALK HERE");
  phone.Tap("FORUMS").Wait(1).Picture("forums");
}
