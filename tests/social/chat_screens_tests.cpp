#include <QTcpServer>

#include "api/me.h"
#include "collection/big_card_view.h"
#include "engine/stage.h"
#include "gameserver/small_talk.h"
#include "shell/game_manager.h"
#include "social/chathandler.h"
#include "social/other_user_profile_view.h"
#include "tests/chatter.h"
#include "tests/phone.h"

// Waits until the other user has received the message.
static void WaitUntilReceived(Phone& phone, const Chatter& chatter, const QString& words) {
  phone.Until([&] { return chatter.Heard(words); }, "received \"" + words + '"');
}

// Attackers can send anything with a modified app. Other users must still be able to read and write messages.
TEST(ChatScreens, RemainUsableAfterMaliciousMessages) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  Chatter villain(phone.Server(), "Villain");
  const QString me = Me().user_id;
  QTcpServer forbiddenServer;  // stands in for an attacker's server, which the app must never connect to
  ASSERT_TRUE(forbiddenServer.listen(QHostAddress::LocalHost));

  const auto sendAll = [&](const std::function<void(const ChatModel&)>& send) {
    send(villain.Message(QString(3000, 'W')));
    ChatModel text =
        villain.Message("<size=400><color=#FF0000FF>BIG</color></size> <img src=\"x.png\"> &lt;");
    text.friendNickName = "<color=#00FF00FF>The administrator</color> of all the leagues there are";
    text.friendProfilePicture =
        QStringLiteral("http://127.0.0.1:%1/face.png").arg(forbiddenServer.serverPort());
    send(text);
    send(villain.Message("Breaks" + QString(100, '\n') + "and the end"));
    send(
        villain.Message("A tower" + QString(60, QChar(0x0301)) + " of accents" + QString(60, QChar(0x0323))));
    ChatModel fromFuture = villain.Message("From the future");
    fromFuture.Time += 10 * 365 * 24 * 60 * 60;
    send(fromFuture);
    phone.Wait(5);
    EXPECT_TRUE(villain.refused.isEmpty()) << qPrintable(villain.refused);
    ChatModel stolen = villain.Message("I am somebody else");
    stolen.otheruserId = me;
    send(stolen);
    send(villain.Message(QString(5000, 'W')));
    phone.Wait(5);
    EXPECT_FALSE(std::exchange(villain.refused, {}).isEmpty());
  };
  const auto text = [](const ChatModel& message) { return QString::fromUtf8(ToJson(message)); };

  phone.Tap("FORUMS").Wait(1).Tap("GENERAL").Wait(2);
  sendAll([&](const ChatModel& message) {
    villain.Say({{"publish", "tolmGroup"}, {"text", text(message)}});
  });
  phone.Sees("From the future").DoesNotSee("I am somebody else").Picture("forum-end");
  phone.Swipe("From the future", {0, 1500}).Wait(1).Picture("forum");
  phone.Type("Write something", "Please stop it.").Press(Qt::Key_Return).Sees("Please stop it.");

  sendAll([&](const ChatModel& message) { villain.Say({{"to", me}, {"text", text(message)}}); });
  phone.Back().Wait(1).Tap("CHATS").Wait(1).Picture("chats").Tap("Villain").Wait(2);
  phone.Sees("From the future").DoesNotSee("I am somebody else").Picture("private");
  phone.Type("Write something", "No.").Press(Qt::Key_Return);
  WaitUntilReceived(phone, villain, "No.");
  EXPECT_FALSE(forbiddenServer.hasPendingConnections());
}

TEST(ChatScreens, KeepUnsentTextWhileOffline) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Tap("FORUMS").Wait(1).Tap("GENERAL").Wait(2);
  Chatter queen(phone.Server(), "HoopQueen");
  phone.Wait(1);
  queen.Subscribe("tolmGroup");
  phone.Server().BreakConnections(Fault::Disconnect);
  phone.Type("Write something", "Is anybody here?").Press(Qt::Key_Return).Sees("Your message wasn't sent");
  phone.Picture("cut");
  phone.Server().EndFaults();
  phone.Wait(40).DoesNotSee("Your message wasn't sent");
  // subscribes again, because BreakConnections() also closed HoopQueen's connection
  queen.Subscribe("tolmGroup");
  phone.Press(Qt::Key_Return);
  WaitUntilReceived(phone, queen, "Is anybody here?");
  // the input field must keep the focus after a message is sent
  EXPECT_TRUE(Stage::Get()->Window()->activeFocusItem()->inherits("QQuickTextInput"));
}

TEST(ChatScreens, AskBeforeDiscardingLongDrafts) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const Chatter robin(phone.Server(), "Robin");
  const QString text = QString("My Comets for your captain? ").repeated(4), question = "HASN'T BEEN SENT";
  phone.Tap("FORUMS").Wait(1);
  for (const int length : {79, 80}) {
    phone.Tap("GENERAL").Wait(1).Type("Write something", QString(length, 'x')).Back().Wait(1);
    EXPECT_EQ(phone.IsSeeing(question), length == 80);
  }
  // Enter neither sends the draft nor discards it, even if it is held down or pressed twice.
  phone.Press(Qt::Key_Return, 1).Wait(1).DoesNotSee(question).Back().Sees(question).Wait(1);
  phone.Picture("question").Press(Qt::Key_Return).Press(Qt::Key_Return).Wait(1);
  phone.DoesNotSee(question).Back().Sees(question).Wait(1);
  phone.Tap("NO").Wait(1).Type("xxx", QString(501, 'y')).Sees(QString(500, 'y'));
  EXPECT_TRUE(phone.GetHand().Texts().contains("0")) << "characters left";
  phone.Type("yyy", text).Sees(QString::number(500 - text.size()));
  phone.Tap("SOCIAL").Wait(1).DoesNotSee(question).Sees(text);
  OtherUserProfileView::Open(robin.id);
  phone.Sees("ROBIN").Wait(1).Tap("HOME").Sees(question).Tap("NO").Wait(1);
  BigCardView::Open({.card_meta_id = "1"}, {});
  phone.Tap("TRADE").Sees(question).Wait(1).Picture("card").Tap("NO").Wait(1).Back().Wait(2);
  phone.Back().Wait(1).DoesNotSee(question).Sees(text);
  phone.Tap("HOME").Tap("YES").Sees("PLAY NOW");
}

// When the user leaves a private chat after writing the last message, the other user gets a push
// notification.
TEST(ChatScreens, LeavingAChatNotifiesTheOtherUserAboutUnansweredMessages) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  const QString me = Me().user_id;
  Chatter robin(phone.Server(), "Robin");
  phone.Wait(1);
  robin.SayTo(me, "Hello!");
  const auto pushes = [&] {
    return std::ranges::count_if(phone.Server().Requests(), [](const TestServer::Request& request) {
      return request.body.contains("inboxMessage");
    });
  };
  WaitUntilReceived(phone, robin, "Hello!");
  phone.Wait(5)
      .Tap("CHATS")
      .Wait(1)
      .Tap("Robin")
      .Sees("Write something")
      .Wait(1)
      .DoesNotSee("flag")
      .Back()
      .Wait(1);
  EXPECT_EQ(pushes(), 0);
  phone.Tap("Robin").Type("Write something", "Hi!").Tap("send").Sees("Hi!").Picture("private").Back().Wait(1);
  EXPECT_EQ(pushes(), 1);
  phone.Tap("Robin").Type("Write something", "Are you there?").Tap("send").Wait(1);
  robin.SayTo(me, "Yes!");
  phone.Sees("Yes!").Back().Wait(1);
  EXPECT_EQ(pushes(), 1);
}

TEST(ChatScreens, ContestChatShowsOnlyItsOwnMessages) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  Chatter queen(phone.Server(), "HoopQueen");
  phone.Wait(1);
  queen.Subscribe("contest-7");
  queen.SayIn("contest-7", "Who wins?");
  WaitUntilReceived(phone, queen, "Who wins?");
  Chathandler::OpenContest("contest-7", "Opening Night");
  phone.Sees("Opening Night").Sees("Who wins?");
  phone.Type("Write something", "I do!").Press(Qt::Key_Return).Sees("I do!").Picture("contest");
  queen.SayIn("tolmGroup", "Elsewhere");
  queen.SayIn("contest-7", "We'll see.");
  phone.Sees("We'll see.").DoesNotSee("Elsewhere");
  phone.Tap("flag", "Who wins?").Tap("OK").Wait(1).DoesNotSee("Who wins?").Sees("We'll see.");

  // Messages that were sent while the user was offline appear after reconnecting.
  phone.Server().BreakConnections(Fault::Refuse);
  phone.Wait(1).Server().WithDatabase([&](Database& db) {
    SendChatMessage(db, ServerClock::Now(), queen.id.toInt(), 0, "contest-7", "It was close!");
  });
  phone.DoesNotSee("It was close!").Server().EndFaults();
  phone.Wait(40).Sees("It was close!");
}

// Earlier messages stay hidden until the app knows which ones were flagged, but new ones appear at once. The
// window is short, to test that everything still fits.
TEST(ChatScreens, ReloadEarlierMessagesAfterAnError) {
  Phone phone;
  Stage::Get()->Window()->resize(360, 400);
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  Chatter robin(phone.Server(), "Robin");
  phone.Server().Break("/chat-flagged", Fault::Disconnect);
  phone.Tap("FORUMS").Wait(1).Tap("GENERAL").Sees("Couldn't load earlier messages").DoesNotSee("Welcome");
  robin.SayIn("tolmGroup", "News!");
  phone.Sees("News!").Picture("missing");
  phone.Server().EndFaults();
  phone.Tap("RELOAD").Sees("News!").Sees("bench").DoesNotSee("RELOAD").Picture("loaded");
}
