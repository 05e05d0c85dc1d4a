#include "shell/chat/chat.h"

#include <QTimer>

#include "api/api_handler.h"
#include "api/models/sign_in.h"
#include "api/server_clock.h"
#include "app/app.h"
#include "engine/scenes.h"
#include "gameserver/account.h"
#include "gameserver/core/web_socket_server.h"
#include "gameserver/small_talk.h"
#include "shell/chat/chat_controller.h"
#include "shell/chat/chat_list.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "tests/bench/phone_window.h"

namespace {

// Returns forum messages, some short and some several lines long.
std::vector<ChatMessage> MakeMessages(int count) {
  std::vector<ChatMessage> messages;
  for (int i = 0; i < count; ++i) {
    ChatModel message;
    message.message = QString("Who has a spare captain of the Herons?").repeated(1 + i * 7 % 5);
    BaseUserDetails collector;
    PhoneWindow::Fill(collector, i);
    message.friendNickName = collector.nick_name;
    message.friendProfilePicture = collector.profile_picture;
    message.otheruserId = collector.user_id;
    message.Time = 1000 + i;
    messages.emplace_back(ToJson(message));
  }
  return messages;
}

struct Forum : PhoneWindow {
  explicit Forum(int count) {
    ServerClock::Set(5000);
    const std::vector<ChatMessage> messages = MakeMessages(count);
    Draw();  // draws the first frame of the empty window before the measurement starts
    const double before = ThreadCpuTime();
    list.setParentItem(stage.Canvas());
    list.setSize(stage.Canvas()->size());
    list.SetMessages(messages);
    Draw();
    opening = ThreadCpuTime() - before;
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
BENCH("opening a forum with 400 messages, relative to 40", "times", 2) {
  return BestMeasured("opening a forum with 400 messages") / BestMeasured("opening a forum with 40 messages");
}

BENCH("frame time when scrolling 400 messages, 99th percentile", "ms", 0) {
  Forum forum(400);
  return forum.Fling([&](double to) {
    forum.list.SetOffset({0, std::fmod(to, forum.list.MaxOffset().y())});
  });
}
BENCH("scrolling messages, relative to cards", "times", 2) {
  return Measured("frame time when scrolling 400 messages, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

// The list of conversations is open. While the connection was lost, 300 people wrote to the user. After
// reconnecting, all these conversations arrive at once.
BENCH("longest frame while 300 conversations arrive", "ms", 16) {
  constexpr int kPartners = 300;
  const QTemporaryDir device;
  const auto server = std::make_unique<GameServer>(App::ServerOptions());
  App app({.device = device.path(), .server = server->Address()});
  TokenModel token{.isLoggedIn = true};
  int user = 0;
  server->WithDatabase([&](Database& db) {
    user = int(db.Number("select min(id) from user"));
    token.token = StartSession(db, user)["token"].get<QString>();
  });
  APIHandler::GetInstance()->WriteToken(token);
  app.Start();

  double longest = 0;
  const auto run = [&](const std::function<bool()>& condition) {
    for (longest = 0; !condition();) {
      const double before = ThreadCpuTime();
      QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
      longest = qMax(longest, ThreadCpuTime() - before);
    }
  };
  const auto runFor = [&](int milliseconds) {
    QElapsedTimer timer;
    timer.start();
    QTimer::singleShot(milliseconds, [] {});
    run([&] { return timer.elapsed() >= milliseconds; });
  };
  const auto enter = [&](SceneType scene) {
    run([&] { return Scenes::Get()->Active() == int(scene) && !SceneController::Get()->IsSceneLoading(); });
    runFor(3000);
  };
  enter(SceneType::HomeScene);
  SceneController::Get()->SwitchScene(SceneType::SocialScene, {{"loadTab", 4}});
  enter(SceneType::SocialScene);

  server->WebSockets().SetFilter([](int) { return WebSocketServer::Action::Disconnect; });
  runFor(500);
  server->WithDatabase([&](Database& db) {
    const qint64 now = ServerClock::Now();
    for (int i = 0; i < kPartners; ++i) {
      db.Run("insert into user (created, nick_name) values (?, ?)", {now, "Collector " + QString::number(i)});
      const int partner = int(db.Number("select max(id) from user"));
      for (qint64 time = now - 20; time < now; ++time)
        SendChatMessage(db, time, partner, user, {},
                        "Who has a spare captain of the Herons? " + QString::number(time));
    }
  });
  server->WebSockets().SetFilter(WebSocketServer::ProcessAll);
  run([&] {
    const ChatController* chat = Chat::chatController;
    return std::ranges::count_if(chat->histories, [](const auto& known) { return known.second.isLoaded; }) >=
           kPartners;
  });
  return longest;
}
