#include "tests/other_phone.h"

#include <QCoreApplication>
#include <QDir>
#include <iostream>

#include "api/settings.h"
#include "engine/clock.h"
#include "engine/files.h"

static constexpr char kMark[] = "--other-phone";

OtherPhone::OtherPhone(Phone& phone) : phone_(phone) {
  // Both apps must use the server's secrets.
  QDir(device_.path()).mkdir("data");
  const Json settings = {{"appSecret", Settings::AppSecret()}, {"appId", Settings::AppId()}};
  Files::Write(device_.path() + "/data/settings.json", JsonText(settings));
  process_.setProcessChannelMode(QProcess::ForwardedErrorChannel);
  process_.start(QCoreApplication::applicationFilePath(),
                 {kMark, device_.path(), phone.Server().Address(), QString::number(Clock::Now())});
}

OtherPhone::~OtherPhone() {
  process_.closeWriteChannel();
  process_.waitForFinished();
  EXPECT_EQ(process_.exitCode(), 0);
}

Json OtherPhone::Ask(Json what) {
  what["now"] = Clock::Now();
  process_.write(JsonText(what) + '\n');
  while (process_.canReadLine() || process_.waitForReadyRead()) {
    if (!process_.canReadLine()) continue;
    const QByteArray line = process_.readLine();
    const Json answer = Json::parse(line.toStdString(), nullptr, false);
    if (!answer.is_discarded()) return answer;
    ADD_FAILURE() << line.constData();  // an error message from the app
  }
  ADD_FAILURE() << "the other phone doesn't respond";
  return {};
}

OtherPhone& OtherPhone::Until(const Json& what) {
  constexpr double kStep = 0.1, kPatience = 20;
  for (double passed = 0; passed < kPatience; passed += kStep) {
    if (Ask(what) == true) return *this;
    phone_.Wait(kStep);
  }
  Picture("missed");
  ADD_FAILURE() << "on the other phone, never " << what.dump()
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

bool OtherPhone::IsOtherProcess() { return QCoreApplication::arguments().value(1) == kMark; }

int OtherPhone::Run() {
  const QStringList arguments = QCoreApplication::arguments();
  Clock::Simulate(arguments[4].toLongLong());
  Hand hand;
  App app({.device = arguments[2], .server = arguments[3]});
  app.Start();
  for (std::string line; std::getline(std::cin, line);) {
    const Json what = Json::parse(line);
    const auto text = [&](const char* key) { return what.value(key, QString()); };
    const auto late = double(what["now"].get<qint64>() - Clock::Now()) / 1000;
    if (late > 0) hand.Wait(late);
    Json said = true;
    if (what.contains("tap")) said = hand.Tap(text("tap"));
    if (what.contains("type")) said = hand.CanTap(text("type")) && hand.Type(text("type"), text("text"));
    if (what.contains("sees")) said = hand.Sees(text("sees"));
    if (what.contains("picture")) said = hand.TakePicture(text("picture"));
    if (what.contains("texts")) said = hand.Texts().join(", ");
    if (what.contains("ask")) said = answer(what["ask"]);
    std::cout << said.dump() << std::endl;
  }
  return 0;
}
