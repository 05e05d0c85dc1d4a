#include "api/json.h"
#include "api/server_clock.h"
#include "shell/game_manager.h"
#include "social/chat_list.h"
#include "tests/bench/phone_window.h"

namespace {

// What is said in a forum: a word, or a few lines.
QStringList Talk(int count) {
  QStringList texts;
  for (int i = 0; i < count; ++i) {
    ChatModel message;
    message.message = QString("Who has a spare captain of the Herons?").repeated(1 + i * 7 % 5);
    BaseUserDetails collector;
    PhoneWindow::Fill(collector, i);
    message.friendNickName = collector.nick_name;
    message.friendProfilePicture = collector.profile_picture;
    message.otheruserId = collector.user_id;
    message.Time = 1000 + i;
    texts << ToJson(message);
  }
  return texts;
}

struct Forum : PhoneWindow {
  explicit Forum(int count) {
    ServerClock::Set(5000);
    const QStringList texts = Talk(count);
    Draw();  // the window itself
    const double before = WorkedMilliseconds();
    list.setParentItem(stage.Canvas());
    list.setSize(stage.Canvas()->size());
    list.SetMessages(texts);
    Draw();
    opening = WorkedMilliseconds() - before;
  }
  void Draw() {
    isDrawn = false;
    stage.Window()->update();
    while (!isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
  }
  const GameManager game;
  ChatList list;
  double opening = 0;
};

}  // namespace

BENCH("opening a forum with 40 messages", "ms", 0) { return Forum(40).opening; }
BENCH("opening a forum with 400 messages", "ms", 0) { return Forum(400).opening; }
BENCH("the same, compared with 40 messages", "times", 2) {
  return BestMeasured("opening a forum with 400 messages") / BestMeasured("opening a forum with 40 messages");
}

BENCH("a frame while flinging through 400 messages, 99th percentile", "ms", 0) {
  Forum forum(400);
  return forum.Fling([&](double to) {
    forum.list.SetOffset({0, std::fmod(to, forum.list.MaxOffset().y())});
  });
}
BENCH("messages, compared with the fling through 3,000 cards", "times", 2) {
  return Measured("a frame while flinging through 400 messages, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}
