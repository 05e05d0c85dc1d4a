#include "engine/preferences.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "social/unread_messages.h"
#include "tests/chatter.h"
#include "tests/phone.h"

namespace {

QString ThePlayer() { return GameManager::GetInstance()->dataHandler->User().user_id; }

}  // namespace

TEST(Talks, CountWhatIsNew) {
  Phone phone;
  phone.PlayAsDemo();
  GameManager* game = GameManager::GetInstance();
  game->InitChat();
  phone.Wait(2);
  const int now = int(ServerClock::Now());
  const auto said = [&](const QString& who, int ago, bool isTrade = false, bool isNotice = false) {
    ChatModel message;
    message.message = "Hello";
    message.otheruserId = who;
    message.Time = now - ago;
    message.tradeChat = isTrade;
    message.userBlocked = isNotice;
    return QString::fromUtf8(ToJson(message));
  };
  const QString me = ThePlayer(), he = "12345";
  const struct {
    const char* what;
    QStringList history;
    int read;  // so many seconds ago; 0: never
    int count;
  } cases[] = {
      {"a stranger's", {said(he, 30), said(he, 20)}, 0, 2},
      {"read in the same second", {said(he, 30), said(he, 20)}, 20, 0},
      {"a second later", {said(he, 30), said(he, 19)}, 20, 1},
      {"answered on another device", {said(he, 30), said(me, 20), said(he, 10)}, 0, 1},
      {"beside a trade, and a notice",
       {said(he, 30), said(he, 20, true), said(me, 15, true), said(he, 10, false, true)},
       0,
       1},
      {"of the future, never seen", {said(he, -1'000'000)}, 0, 1},
      {"of the future, seen", {said(he, 30), said(he, -1'000'000), said(he, 10)}, 20, 1},
      {"nothing", {}, 0, 0},
  };
  for (const auto& c : cases) {
    game->chatController->privateChatHistory[he] = c.history;
    Preferences::Set(
        "unreadMessage",
        QString(R"({"unreadMessage":[{"time":%1,"userID":"%2"}]})").arg(c.read ? now - c.read : 0).arg(he));
    EXPECT_EQ(UnreadMessages::GetChathistoryCount(he), c.count) << c.what;
  }

  game->chatController->privateChatHistory = {{he, {said(he, 30)}}, {"12346", {said("12346", 30)}}};
  Preferences::Set("unreadMessage", "no store at all");
  EXPECT_EQ(UnreadMessages::Count(), 2);
  UnreadMessages::AddreadMessageofUser(he, false);
  EXPECT_EQ(UnreadMessages::Count(), 2);
  UnreadMessages::AddreadMessageofUser(he, true);
  EXPECT_EQ(UnreadMessages::Count(), 1);
  game->Logout();
  EXPECT_EQ(UnreadMessages::TimeOf(he), 0);
}
