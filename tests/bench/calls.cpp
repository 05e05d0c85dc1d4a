#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include <cmath>

#include "api/api_handler.h"
#include "api/models/card_lists.h"
#include "api/models/collection_tree.h"
#include "api/models/sign_in.h"
#include "engine/files.h"
#include "gameserver/core/http_server.h"
#include "tests/bench/bench.h"

namespace {

// The API client, with a server that sends the same reply to every request.
struct TestClient {
  explicit TestClient(const QByteArray& answer)
      : server([answer](const HttpRequest&) { return HttpReply{.body = answer}; }) {
    Files::SetRoot(folder.path());
    AppConfig::UseServer(Address());
    api.emplace();
    api->WriteToken({.token = "token"});
  }
  QString Address() const { return QStringLiteral("http://127.0.0.1:%1").arg(server.Port()); }

  QTemporaryDir folder;
  HttpServer server;
  std::optional<APIHandler> api;
  QObject screen;
};

template <class Function>
double Milliseconds(Function function) {
  QElapsedTimer timer;
  timer.start();
  function();
  return double(timer.nsecsElapsed()) / 1e6;
}

}  // namespace

BENCH("reading a reply with 60 cards, relative to only parsing the JSON", "times", 1) {
  UserCardMetaResponse reply;
  for (int i = 0; i < 60; ++i) {
    Card card;
    card._id = QString::number(i);
    card.card_name = card.player_last_name = "A name of usual length";
    card.image_url = card.thumb_image_url = "https://cards.example/pictures/card_" + card._id + ".png";
    reply.data.push_back(card);
  }
  const QByteArray text = ToJson(reply);
  QList<double> appTime, parseTime;
  for (int i = 0; i < 300; ++i) {
    appTime.append(Milliseconds([&] { FromJson<UserCardMetaResponse>(text); }));
    parseTime.append(Milliseconds([&] {
      if (nlohmann::ordered_json::parse(text.begin(), text.end()).empty()) qFatal("nothing was read");
    }));
  }
  return Percentile(appTime, 0.5) / Percentile(parseTime, 0.5);
}

BENCH("1,000 small calls, 8 at a time, relative to curl", "times", 1.5) {
  TestClient client(R"({"status":200,"message":"","timestamp":"1700000000000"})");
  constexpr int kCalls = 1000;
  int sent = 0, answered = 0;
  const std::function<void()> send = [&] {
    if (sent++ < kCalls) client.api->GetServerTimeStamp({&client.screen, [&] { ++answered, send(); }});
  };
  // Use the fastest of 15 runs, because other programs on the machine can only slow them down.
  double appTime = HUGE_VAL, curlTime = HUGE_VAL;
  for (int run = 0; run < 15; ++run) {
    appTime = qMin(appTime, Milliseconds([&] {
                     sent = answered = 0;
                     for (int i = 0; i < 8; ++i) send();
                     while (answered < kCalls) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
                   }));
    curlTime = qMin(curlTime, Milliseconds([&] {
                      QProcess::execute(
                          "curl", {"--parallel", "--parallel-max", "8", "--no-progress-meter", "--output",
                                   "/dev/null", client.Address() + "/[1-" + QString::number(kCalls) + "]"});
                    }));
  }
  return appTime / curlTime;
}

BENCH("longest frame while 2,000 sub-collections load", "ms", 16) {
  DataResponse<NewCollectionData> reply;
  reply.status = 200;
  NewCollectionData& tree = reply.data.emplace();
  for (int i = 0; i < 2000; ++i) {
    NewGroup group;
    group._id = QString::number(i);
    group.group_name = "A name of usual length";
    group.rules.resize(2);
    tree.groups.push_back(group);
  }
  TestClient client(ToJson(reply));
  size_t groups = 0;
  client.api->GetAllCollectionAndGroupForAlbumId(
      "all", {&client.screen,
              [&](bool, int, const auto&, const std::vector<NewGroup>& read) { groups = read.size(); }});
  double longest = 0;
  while (PendingWork::Count() || !groups) {
    const double before = ThreadCpuTime();
    QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    longest = qMax(longest, ThreadCpuTime() - before);
  }
  if (groups != 2000) qFatal("got %zu sub-collections", groups);
  return longest;
}
