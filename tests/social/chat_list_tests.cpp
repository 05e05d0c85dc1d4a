#include <QTimeZone>

#include "api/server_clock.h"
#include "shell/busy_indicator.h"
#include "shell/chat/bad_words.h"
#include "shell/chat/chat_list.h"
#include "shell/game_manager.h"
#include "tests/chatter.h"
#include "tests/pass_time.h"
#include "tests/phone.h"

TEST(BadWords, AreMaskedInMessages) {
  const struct {
    const char *text, *masked;
  } cases[] = {
      {"", ""},
      {"What a SHOT, class act!  ", "What a SHOT, class act!  "},
      {"Shit! You wankers...", "****! You ****..."},
      {"bullshit shit", "**** ****"},
      {"sh1t or a.s.s", "**** or ****"},
      // "é" counts as a letter, so "shité" isn't recognized as a bad word
      {"shité, éshit", "shité, éshit"},
  };
  for (const auto& c : cases) EXPECT_EQ(CheckBadWords(c.text), c.masked);
}

TEST(ChatBubble, FormatsTimestampsAndLimitsLineBreaks) {
  const QDateTime noon(QDate(2031, 6, 9), QTime(12, 0));
  const struct {
    qint64 ago;
    const char* text;
  } cases[] = {{0, "12:00:00"},
               {2 * 3600, "10:00:00"},
               {86400, "12:00:00"},
               {86401, "06/08/2031"},
               {-86400, "12:00:00"}};
  ServerClock::Set(noon.toSecsSinceEpoch());
  for (const auto& c : cases)
    EXPECT_EQ(ChatCellSizeController::TimeText(int(noon.toSecsSinceEpoch() - c.ago)), c.text);
  ServerClock::Set(noon.addSecs(3723).toSecsSinceEpoch());
  EXPECT_EQ(ChatCellSizeController::TimeText(int(noon.toSecsSinceEpoch() + 3723)), "01:02:03");

  EXPECT_EQ(ChatCellSizeController::Readable("a\r\nb\n\nc"), "a\nb\n\nc");
  EXPECT_EQ(ChatCellSizeController::Readable(QString(100, '\n') + "end"),
            QString(10, '\n') + QString(90, ' ') + "end");
}

namespace {

// A chat list with many short and long messages. It doesn't need a server.
struct LongChat {
  LongChat() {
    ServerClock::Set(1'000'000);
    list.setParentItem(stage.Canvas());
    list.setSize({Stage::kWidth, 1900});
  }
  static QString Text(int number) {
    ChatModel message;
    message.message = QString("Message %1.").arg(number) +
                      QString(" And what else there is to say.").repeated(number * 7 % 11);
    message.friendNickName = "HoopQueen";
    message.otheruserId = "17";
    message.Time = 1000 + number;
    return ToJson(message);
  }
  void ShowMessages(int first, int last, int skipped = 0) {
    std::vector<ChatMessage> messages;
    for (int number = first; number <= last; ++number)
      if (number != skipped) messages.emplace_back(Text(number));
    list.SetMessages(messages);
  }
  // Returns the on-screen y positions of the visible messages, keyed by message number.
  std::map<int, double> VisibleMessages() const {
    std::map<int, double> positions;
    for (QQuickItem* item : list.Content()->childItems()) {
      const auto* bubble = qobject_cast<ChatCellSizeController*>(item);
      if (bubble && bubble->isVisible())
        positions[bubble->property("descriptionText").toString().section('.', 0, 0).section(' ', 1).toInt()] =
            bubble->y() - list.Offset().y();
    }
    return positions;
  }
  double EndOffset() const { return list.MaxOffset().y(); }

  Stage stage{{540, 960}};
  const GameManager game;
  ChatList list;
};

}  // namespace

TEST(ChatList, ScrollsToNewMessagesOnlyWhenAtTheBottom) {
  LongChat chat;
  chat.ShowMessages(1, 400);
  EXPECT_EQ(chat.VisibleMessages().rbegin()->first, 400);
  EXPECT_NEAR(chat.list.Offset().y(), chat.EndOffset(), 1);
  chat.ShowMessages(1, 401);
  EXPECT_EQ(chat.list.Count(), 400);
  EXPECT_EQ(chat.VisibleMessages().rbegin()->first, 401);
  EXPECT_NEAR(chat.list.Offset().y(), chat.EndOffset(), 1);

  // The list also scrolls to messages that arrive while another view covers the chat.
  chat.list.setVisible(false);
  chat.ShowMessages(3, 402);
  chat.list.setVisible(true);
  const auto* last = chat.list.Content()->childAt(1, chat.list.Content()->height() - 1);
  ASSERT_TRUE(last);
  EXPECT_EQ(last->y() + last->implicitHeight(), chat.list.Content()->height());

  // If the user has scrolled up, the visible messages must not move when old messages are dropped, new ones
  // arrive, a visible one is removed, or the history is reloaded.
  chat.list.SetOffset({0, chat.EndOffset() - 5000});
  const auto before = chat.VisibleMessages();
  const auto third = std::next(before.begin(), 2);
  for (int number = 403; number <= 420; ++number) chat.ShowMessages(number - 399, number);
  EXPECT_EQ(chat.VisibleMessages(), before);
  chat.ShowMessages(100, 430);
  EXPECT_EQ(chat.VisibleMessages(), before);
  chat.ShowMessages(100, 430, third->first);
  const auto after = chat.VisibleMessages();
  EXPECT_FALSE(after.contains(third->first));
  EXPECT_EQ(after.begin()->second, before.begin()->second);
}

// A message's height is only known once it becomes visible. That must not make the list jump.
TEST(ChatList, DoesNotJumpWhileScrolling) {
  LongChat chat;
  chat.ShowMessages(1, 200);
  auto positions = chat.VisibleMessages();
  QPointF finger(0, 100);
  const double unit = chat.stage.Canvas()->scale();
  chat.list.BeginDrag(finger);
  while (positions.begin()->first > 1) {
    finger.ry() += 90 * unit;
    chat.list.Drag(finger);
    const auto now = chat.VisibleMessages();
    ASSERT_NEAR(now.at(positions.begin()->first), positions.begin()->second + 90, 0.01);
    positions = now;
  }
  // The user can drag the list past its start, but it springs back when released.
  chat.list.Drag(finger + QPointF(0, 3000 * unit));
  EXPECT_GT(chat.VisibleMessages().at(1), 100);
  chat.list.EndDrag();
  Pass(2);
  EXPECT_EQ(chat.VisibleMessages().at(1), 0);
}

TEST(Forum, UsersCanPostAndFlagMessages) {
  Phone phone;
  phone.PlayAsDemo();
  Chatter queen(phone.Server(), "HoopQueen");
  const auto open = [&] { phone.Tap("SOCIAL").Wait(1).Tap("FORUMS").Wait(1).Tap("GENERAL").Wait(2); };
  open();
  phone.Sees("Welcome, everybody!");
  queen.Subscribe("tolmGroup");
  phone.Type("Write something", "No shit, Comets!")
      .Tap("send")
      .Sees("No ****, Comets!")
      .Sees("500");  // sending resets the counter of remaining characters
  phone.Until([&] { return queen.Heard("No ****, Comets!"); }, "delivered the message");
  for (const char* text : {"Cheap coins at my shop!", "You are all losers.", "Go home!"})
    queen.SayIn("tolmGroup", text);
  phone.Sees("Go home!").Picture("messages");
  for (QQuickItem* item : FindBelow<ChatList>(Stage::Get()->Canvas())->Content()->childItems())
    EXPECT_NE(item->property("canFlag"), item->property("isMine"));

  // A message stays visible if the user cancels flagging it or the server refuses the request.
  phone.Tap("flag", "Cheap coins").Wait(1).Picture("flag").Tap("CANCEL").Wait(1);
  phone.Tap("flag", "Cheap coins")
      .Tap("TELL US WHY")
      .Tap("OK")
      .Wait(1)
      .Picture("report")
      .Tap("CANCEL")
      .Wait(1);
  phone.Server().BreakOnce("POST /chat-flag", Fault::Refuse);
  phone.Tap("flag", "Cheap coins").Tap("OK").Wait(1).Tap("OK").Sees("Cheap coins");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());

  phone.Tap("flag", "Cheap coins").Tap("OK").Wait(1).DoesNotSee("Cheap coins");
  phone.Tap("flag", "all losers").Tap("TELL US WHY").Tap("OK").Wait(1).Tap("INAPPROPRIATE LANGUAGE");
  phone.Type("Anything else we should know?", "Every day.").Tap("OK").Wait(1).DoesNotSee("all losers");
  phone.Tap("flag", "Go home").Tap("TELL US WHY").Tap("OK").Wait(1).Tap("OK").Wait(1).DoesNotSee("Go home");
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Text(R"(select group_concat((body ->> 'report') || '|' || (body ->> 'report_type') || '|' ||
                             (body ->> 'comments') || '|' || (body ->> 'message'), char(10)) from flag)"),
              "0|FLAG||Cheap coins at my shop!\n"
              "1|INAPPROPRIATE LANGUAGE|Every day.|You are all losers.\n"
              "1|VULGAR LANGUAGE||Go home!");
    EXPECT_EQ(db.Number("select count(*) from flag where body ->> 'report_uid' = ?", {queen.id.toInt()}), 3);
  });
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());

  phone.Tap("Comets all the way").Sees("SHOWCASE").Back().Wait(1).Sees("Comets all the way");
  // Flagged messages stay hidden, even if the list of flagged messages fails to load at first.
  phone.Restart().Sees("HOME").Wait(2);
  phone.Server().Break("GET /chat-flagged", Fault::Disconnect);
  open();
  phone.Sees("RELOAD").Picture("cut off").DoesNotSee("Cheap coins").Server().EndFaults();
  phone.Tap("RELOAD").Sees("No ****, Comets!").DoesNotSee("RELOAD");
  phone.DoesNotSee("Cheap coins").DoesNotSee("all losers");
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}
