#include "api/server_clock.h"
#include "tests/chatter.h"
#include "tests/phone.h"

TEST(SocialScreen, LetsUsersChatInAForum) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Picture("all");
  Chatter queen(phone.Server(), "HoopQueen");
  phone.Tap("FORUMS").Wait(1).Tap("GENERAL").Wait(2).Picture("forum");
  queen.Subscribe("tolmGroup");
  phone.Type("Write something", "Hello, everybody!").Tap("send").Wait(5);
  EXPECT_TRUE(queen.Heard("Hello, everybody!"));
  queen.SayIn("tolmGroup", "Hello yourself!");
  phone.Sees("Hello yourself!").Picture("messages");
  phone.Back().Wait(1).Tap("CHATS").Wait(1).Picture("chats");
}
