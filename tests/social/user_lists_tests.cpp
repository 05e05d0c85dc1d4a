#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/busy_indicator.h"
#include "shell/ui/table_view.h"
#include "tests/phone.h"

namespace {

// The follow relationship between the demo user and BaselineBen: `Ben` means that BaselineBen follows the
// demo user, and `User` the reverse.
enum Follows { Nobody, Ben = 1, User = 2, Both = Ben | User };
void SetFollows(Phone& phone, int followers) {
  phone.Server().WithDatabase([followers](Database& db) {
    const QVariantList pair = {db.Text("select id from user where nick_name = 'DemoPlayer'"),
                               db.Text("select id from user where nick_name = 'BaselineBen'")};
    db.Run("delete from follow where user = ?1 and other = ?2 or user = ?2 and other = ?1", pair);
    if (followers & User) db.Run("insert into follow values (?1, ?2, now())", pair);
    if (followers & Ben) db.Run("insert into follow values (?2, ?1, now())", pair);
  });
}

// Leaves the list and opens it again, which reloads it.
Phone& ReopenList(Phone& phone, const char* list) {
  return phone.Tap("FORUMS").Wait(0.5).Tap("PLAYERS").Wait(0.5).Tap(list).Wait(1);
}

}  // namespace

// Follows and unfollows BaselineBen in every list and on his profile. Afterward, checks which of the lists
// FOLLOWERS, FOLLOWING and FRIENDS he is in.
TEST(UserLists, UpdateWhenTheUserFollowsOrUnfollowsSomeone) {
  const struct {
    const char *list, *mark;
  } relations[] = {
      {"ALL", "FOLLOW"}, {"FOLLOWERS", "FOLLOW"}, {"FOLLOWING", "FOLLOWING"}, {"FRIENDS", "FRIEND"}};
  const char* ben = "BaselineBen";
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(1);
  for (int before : {Nobody, Ben, User, Both}) {
    SCOPED_TRACE(before);
    const int after = before ^ User;
    if (before) {
      SetFollows(phone, before);
      ReopenList(phone, relations[before].list)
          .Tap(relations[before].mark, ben)
          .Tap("OK")
          .Wait(1)
          .DoesNotSee(ben);
    }
    SetFollows(phone, before);
    ReopenList(phone, "ALL").ScrollTo(ben).Tap(relations[before].mark, ben);
    phone.Sees(before & User ? "UNFOLLOW BASELINEBEN" : "FOLLOWING BASELINEBEN").Tap("OK").Wait(1);
    EXPECT_TRUE(phone.GetHand().CanTap(relations[after].mark, ben));
    // Following and unfollowing a user on their profile also updates the list.
    phone.Tap(ben).Sees("SHOWCASE").Wait(1).Tap(relations[after].mark).Tap("OK").Wait(1).Back().Wait(1);
    phone.Tap(relations[before].mark, ben).Tap("OK").Wait(1);
    for (int list : {Ben, User, Both})
      EXPECT_EQ(ReopenList(phone, relations[list].list).IsSeeing(ben), list == after) << relations[list].list;
    if (!before) continue;
    SetFollows(phone, before);
    ReopenList(phone, relations[before].list).Tap(ben).Sees("SHOWCASE").Wait(1);
    for (int relation : {before, after}) phone.Tap(relations[relation].mark).Tap("OK").Wait(1);
    EXPECT_TRUE(phone.GetHand().CanTap(before == Both ? "FRIENDS" : relations[before].mark));
    // the second tap has undone the first one, so Ben is still in the list
    phone.Back().Wait(1).Sees(ben);
  }
}

TEST(UserLists, LetTheUserFollowOrBlockOthers) {
  const char* ben = "BaselineBen";
  Phone phone;
  // The user has two friends and three other followers, and follows two more users.
  phone.Server().WithDatabase([](Database& db) {
    db.RunScript(R"(delete from follow;
                 insert into follow select u.id, demo.id, now() from user u, user demo
                   where demo.nick_name = 'DemoPlayer'
                     and u.nick_name in ('HoopQueen', 'InsideOut', 'LayupLou', 'NetRipper', 'PivotPaula');
                 insert into follow select demo.id, u.id, now() from user u, user demo
                   where demo.nick_name = 'DemoPlayer'
                     and u.nick_name in ('HoopQueen', 'InsideOut', 'WingSpanWill', 'ZoneBuster'))");
  });
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture("all");
  phone.Tap("FRIENDS").Sees("FRIENDS 2").Type("Search players", "hoop").Wait(1);
  phone.Sees("HoopQueen").DoesNotSee("InsideOut").Tap("FOLLOWING").Sees("FOLLOWING 2");
  phone.Type("Search players", "wing").Wait(1).Sees("WingSpanWill").DoesNotSee("ZoneBuster");
  phone.Tap("clear").Wait(1).Tap("FOLLOWING", "ZoneBuster").Tap("OK").Wait(1);
  phone.Tap("FOLLOWING", "WingSpanWill").Tap("OK").Sees("You aren't following anyone besides your friends.");
  phone.Sees("FOLLOWING 0").Tap("FOLLOWERS");
  phone.Sees("FOLLOWERS 3").Type("Search players", "lou").Wait(1).DoesNotSee("NetRipper").Sees("FOLLOWERS 3");
  phone.Tap("FOLLOW", "LayupLou").Tap("OK").Wait(1).Sees("FOLLOWERS 2");
  phone.Tap("ALL").Wait(1).Type("Search players", "line").Wait(2);
  phone.Sees(ben).DoesNotSee("HoopQueen").Picture("found");
  EXPECT_TRUE(phone.GetHand().Texts().join('|').contains("BaselineBen|Iron Valley Anvils"));
  phone.Server().BreakOnce("POST /user", Fault::Refuse);
  phone.Tap("FOLLOW", ben).Wait(1).Picture("refused").Tap("OK").Wait(1);
  phone.Tap(ben).Sees("SHOWCASE").Wait(1).Server().Break("POST /user", Fault::Hang);
  phone.Tap("FOLLOW").Wait(1);
  EXPECT_FALSE(phone.GetHand().CanTap("FOLLOW"));  // taps are blocked until the server replies
  phone.Server().EndFaults();
  phone.Tap("OK").Wait(1).Back().Wait(1);
  phone.Sees(ben).DoesNotSee("HoopQueen");  // the list is still filtered by the search text
  EXPECT_TRUE(phone.GetHand().CanTap("FOLLOWING", ben));

  ReopenList(phone, "ALL").Sees("ZoneBuster");  // reopening the list has cleared the search text

  SetFollows(phone, Both);
  ReopenList(phone, "FRIENDS").Picture("friends").Tap("FRIEND", ben).Sees("UNFOLLOW").Picture("unfollow");
  phone.Tap("CANCEL").Wait(1).Tap("FRIEND", ben).Tap("OK").Wait(1).DoesNotSee(ben);

  phone.Tap("CHATS").Wait(1).Sees(ben);
  ReopenList(phone, "FOLLOWERS").Tap("chat with", ben).Sees("Looking for Playmakers").Back().Wait(1);
  phone.Swipe(ben, {-500, 0}).Wait(1).Picture("open");
  phone.Tap("BLOCK").Sees("LIKE TO BLOCK").Tap("CANCEL").Wait(1).Tap("BLOCK", ben).Tap("OK").Wait(1);
  EXPECT_FALSE(phone.GetHand().CanTap("BLOCK"));
  phone.DoesNotSee(ben).Sees("NetRipper").Tap("CHATS").Wait(1).DoesNotSee(ben).Picture("gone");

  phone.Tap("HOME").Wait(2).GetHand().TapAt({80, 83});
  phone.Tap("BLOCKED USERS").Tap("UNBLOCK", ben).Wait(1).DoesNotSee(ben).Back().Wait(1);
  phone.Tap("SOCIAL").Wait(1).ScrollTo(ben);
  EXPECT_TRUE(phone.GetHand().CanTap("FOLLOW", ben));
  ReopenList(phone, "FOLLOWERS").DoesNotSee(ben);
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

// If the second page fails to load, the first page must stay, and the RELOAD button must load the remaining
// users.
TEST(UserLists, KeepTheLoadedUsersIfTheNextPageFails) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    for (int i = 0; i < 300; ++i)
      db.Run("insert into user (created, nick_name) values (now() + ?1, 'Rookie ' || ?1)", {i});
  });
  phone.PlayAsDemo().Tap("SOCIAL").Sees("Rookie 299");
  auto* list = FindBelow<TableView>(Stage::Get()->Canvas());
  phone.Server().Break("GET /user/v2/users", Fault::Disconnect);
  list->SetOffset(list->MaxOffset());
  phone.Sees("RELOAD").Sees("Rookie").Wait(1).Picture("cut").Server().EndFaults();
  list->SetOffset(list->MaxOffset());
  phone.Tap("RELOAD").Wait(1);
  list->SetOffset(list->MaxOffset());
  phone.Sees("HoopQueen");
}
