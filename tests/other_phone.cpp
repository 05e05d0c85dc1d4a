#include "tests/other_phone.h"

#include <QCoreApplication>
#include <QDir>
#include <iostream>

#include "api/settings.h"
#include "engine/clock.h"
#include "engine/files.h"

static constexpr char kProcessFlag[] = "--other-phone";

OtherPhone::OtherPhone(Phone& phone) : phone_(phone) {
  // The second instance of the app needs the same app secret and ID to talk to the server.
  QDir(device_.path()).mkdir("data");
  const Json settings = {{"appSecret", Settings::AppSecret()}, {"appId", Settings::AppId()}};
  Files::Write(device_.path() + "/data/settings.json", JsonText(settings));
  process_.setProcessChannelMode(QProcess::ForwardedErrorChannel);
  process_.start(QCoreApplication::applicationFilePath(),
                 {kProcessFlag, device_.path(), phone.Server().Address(), QString::number(Clock::Now())});
}

OtherPhone::~OtherPhone() {
  process_.closeWriteChannel();
  process_.waitForFinished();
  EXPECT_EQ(process_.exitCode(), 0);
}

Json OtherPhone::Ask(Json request) {
  request["now"] = Clock::Now();
  process_.write(JsonText(request) + '\n');
  while (process_.canReadLine() || process_.waitForReadyRead()) {
    if (!process_.canReadLine()) continue;
    const QByteArray output = process_.readLine();
    const Json reply = Json::parse(output.toStdString(), nullptr, false);
    if (!reply.is_discarded()) return reply;
    ADD_FAILURE() << output.constData();  // not JSON, so this is an error message from the app
  }
  ADD_FAILURE() << "the other phone doesn't respond";
  return {};
}

OtherPhone& OtherPhone::Until(const Json& request) {
  constexpr double kStep = 0.1, kTimeout = 20;
  for (double passed = 0; passed < kTimeout; passed += kStep) {
    if (Ask(request) == true) return *this;
    phone_.Wait(kStep);
  }
  Picture("missed");
  ADD_FAILURE() << "on the other phone, never " << request.dump()
                << ". Texts on its screen: " << Ask({{"texts", true}}).dump();
  return *this;
}

OtherPhone& OtherPhone::Wait(double seconds) {
  for (double passed = 0; passed < seconds; passed += 0.1) {
    phone_.Wait(0.1);
    Ask({});
  }
  return *this;
}

OtherPhone& OtherPhone::Picture(const QString& name) {
  Ask({{"picture", Phone::PictureFile("other-" + name)}});
  return *this;
}

bool OtherPhone::IsOtherProcess() { return QCoreApplication::arguments().value(1) == kProcessFlag; }

int OtherPhone::Run() {
  const QStringList arguments = QCoreApplication::arguments();
  Clock::Simulate(arguments[4].toLongLong());
  Hand hand;
  App app({.device = arguments[2], .server = arguments[3]});
  app.Start();
  for (std::string line; std::getline(std::cin, line);) {
    const Json request = Json::parse(line);
    const auto text = [&](const char* key) { return request.value(key, QString()); };
    const auto delay = double(request["now"].get<qint64>() - Clock::Now()) / 1000;
    if (delay > 0) hand.Wait(delay);
    Json result = true;
    if (request.contains("tap")) result = hand.Tap(text("tap"));
    if (request.contains("type")) result = hand.CanTap(text("type")) && hand.Type(text("type"), text("text"));
    if (request.contains("sees")) result = hand.Sees(text("sees"));
    if (request.contains("picture")) result = hand.TakePicture(text("picture"));
    if (request.contains("texts")) result = hand.Texts().join(", ");
    if (request.contains("ask")) result = answer(request["ask"]);
    std::cout << result.dump() << std::endl;
  }
  return 0;
}
