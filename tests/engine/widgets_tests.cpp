#include <gtest/gtest.h>

#include <QClipboard>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QSignalSpy>
#include <QTest>

#include "api/models/card.h"
#include "app/hand.h"
#include "art/art.h"
#include "engine/animator.h"
#include "engine/button.h"
#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/input_field.h"
#include "engine/markup.h"
#include "engine/scroll_view.h"
#include "engine/stage.h"
#include "engine/toggle.h"
#include "engine/tween.h"
#include "shell/ui/card_face.h"
#include "tests/pass_time.h"
#include "tests/phone.h"

namespace {

// A test window that shows an item created from QML source code.
struct Screen {
  explicit Screen(const QByteArray& qml) {
    QQmlComponent component(stage.Qml());
    component.setData("import QtQuick\nimport Engine\nimport Ui\n" + qml,
                      QUrl(QStringLiteral("qrc:/test.qml")));
    root = qobject_cast<QQuickItem*>(component.create());
    if (!root) qFatal("%s", qPrintable(component.errorString()));
    root->setParentItem(stage.Canvas());
    stage.Window()->show();
    (void)QTest::qWaitForWindowExposed(stage.Window());
  }
  template <class T>
  T* Find(const char* name) {
    return root->findChild<T*>(QString::fromLatin1(name));
  }

  Stage stage{{540, 960}};
  QQuickItem* root = nullptr;
};

}  // namespace

TEST(Markup, EscapesUnsupportedTags) {
  const struct {
    const char *text, *styled, *plain;
  } cases[] = {
      {"plain > text", "plain > text", "plain > text"},
      {"<color=#F99D30>a</color>", "<font color=\"#fff99d30\">a</font>", "a"},
      {"<COLOR=#F99D3080>A</COLOR>", "<font color=\"#80f99d30\">A</font>", "A"},
      {"<color=red><b>a</b></color>", "<font color=\"#ffff0000\"><b>a</b></font>", "a"},
      {"<b>open", "<b>open</b>", "open"},
      {"a</b> <3 <img src=x>", "a&lt;/b&gt; &lt;3 &lt;img src=x&gt;", "a</b> <3 <img src=x>"},
      {"<color=nonsense>a", "&lt;color=nonsense&gt;a", "<color=nonsense>a"},
      {"<i>two\nlines</i>", "<i>two<br>lines</i>", "two\nlines"},
      {"<size=40>a</size>", "<span style=\"font-size:40px\">a</span>", "a"},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Markup::ToStyled(c.text).text.toStdString(), c.styled);
    EXPECT_EQ(Markup::Plain(c.text).toStdString(), c.plain);
  }
  const QString nickname = "<b>&lt;Tom</b>";
  EXPECT_EQ(Markup::Plain("<i>" + Markup::Escape(nickname) + "</i>"), nickname);
  // A letter keeps at most three accents, even if there are invisible characters between them.
  const QString word = "Vie\u0323\u0302t", accent = "\u0301\u200d";
  EXPECT_EQ(Markup::Escape(word + accent.repeated(60) + word), word + accent.repeated(3) + word);
}

TEST(Toggles, AreMutuallyExclusiveInAGroup) {
  Screen screen(R"(Item {
    ToggleGroup { id: g }
    ToggleBase { objectName: "a"; group: g }
    ToggleBase { objectName: "b"; group: g }
  })");
  auto *a = screen.Find<Toggle>("a"), *b = screen.Find<Toggle>("b");
  QStringList events;
  for (Toggle* toggle : {a, b})
    QObject::connect(toggle, &Toggle::valueChanged,
                     [&, toggle](bool on) { events += toggle->objectName() + (on ? "+" : "-"); });
  EXPECT_EQ(a->Group()->Active(), nullptr);
  a->SetIsOn(true);
  b->Click();
  b->Click();
  EXPECT_EQ(events, QStringList({"a+", "a-", "b+"}));
  a->Group()->mayBeNone = true;
  b->Click();
  EXPECT_EQ(a->Group()->Active(), nullptr);
}

TEST(Buttons, IgnoreTapsReleasedOutsideTheirBounds) {
  Screen screen("Tappable { width: 600; height: 600 }");
  QSignalSpy taps(screen.root, SIGNAL(clicked()));
  for (const int end : {150, 400}) {
    QTest::mousePress(screen.stage.Window(), Qt::LeftButton, {}, {100, 100});
    QTest::mouseMove(screen.stage.Window(), {100, end});
    QTest::mouseRelease(screen.stage.Window(), Qt::LeftButton, {}, {100, end});
    EXPECT_EQ(taps.count(), 1) << end;
  }
}

TEST(Dialog, BlocksAndReceivesTapsOutside) {
  Screen screen(R"(Item {
    width: 1536; height: 2731
    Tappable { objectName: "behind"; anchors.fill: parent }
    Item {
      anchors.fill: parent
      Dialog { objectName: "dialog"; isClosable: true; Item { width: 1; height: 400 } }
    }
  })");
  auto* dialog = screen.Find<QQuickItem>("dialog");
  QSignalSpy closed(dialog, SIGNAL(closed())), behind(screen.Find<QQuickItem>("behind"), SIGNAL(clicked()));
  const auto tap = [&](QPoint at) { QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, at); };
  const QPoint inside(270, 480), outside(270, 20);
  tap(inside);
  EXPECT_EQ(closed.count(), 0);
  dialog->setScale(0.5);  // as in an opening animation
  tap(outside);
  EXPECT_EQ(closed.count(), 1);
  dialog->setProperty("closesOnOutsideTap", false);
  tap(outside);
  EXPECT_EQ(closed.count(), 1);
  EXPECT_EQ(behind.count(), 0);
  dialog->setVisible(false);
  tap(outside);
  EXPECT_EQ(behind.count(), 1);
}

TEST(InputFields, EnforceTheCharacterLimit) {
  Screen screen(R"(Column {
    InputField { objectName: "line"; characterLimit: 4 }
    TextArea { objectName: "area"; characterLimit: 4 }
  })");
  for (const char* name : {"line", "area"}) {
    auto* field = screen.Find<InputField>(name);
    QObject::connect(field, &InputField::textChanged,
                     [=] { field->SetText(field->Text().toUpper().remove('!')); });
    field->Focus();
    for (const char key : QByteArray("a!bcdef")) QTest::keyClick(screen.stage.Window(), key);
    EXPECT_EQ(field->Text(), "ABCD");
    EXPECT_EQ(screen.stage.Window()->activeFocusItem()->property("text"), "ABCD");
    QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, {500, 900});  // clicks outside the field
    EXPECT_FALSE(field->IsFocused());
  }
}

TEST(InputFields, SingleLineFieldsRemovePastedLineBreaks) {
  Screen screen("InputField { isMasked: true }");
  auto* field = qobject_cast<InputField*>(screen.root);
  field->Focus();
  QQuickItem* input = screen.stage.Window()->activeFocusItem();
  for (const auto& [copied, kept] :
       {std::pair("secret7\r\n", "secret7"), {"\n", "secret7"}, {"\na\nb", "secret7 a b"}}) {
    QGuiApplication::clipboard()->setText(copied);
    QMetaObject::invokeMethod(input, "paste");
    EXPECT_EQ(field->Text(), kept);
    EXPECT_EQ(input->property("text"), kept);
  }
}

// Input methods complete the text that is being composed when the field loses the focus.
TEST(InputFields, TappingAButtonInsideKeepsTheComposedText) {
  const auto tap = [](const QByteArray& qml, const QString& typed) {
    Screen screen(qml);
    auto* field = qobject_cast<InputField*>(screen.root);
    field->Focus();
    QQuickItem* input = screen.stage.Window()->activeFocusItem();
    const auto compose = [&](const QString& composing, const QString& completed) {
      QInputMethodEvent event(composing, {});
      event.setCommitString(completed);
      QCoreApplication::sendEvent(input, &event);
    };
    QObject::connect(field, &InputField::focusChanged, [&] {
      if (!field->IsFocused()) compose("", "글");
    });
    QString text;
    auto* button = FindBelow<Button>(field);
    QObject::connect(button, &Button::clicked, [&] { text = field->Text(); });
    compose("글", typed);
    EXPECT_EQ(field->Text(), typed);
    const QPoint middle = button->mapToScene(button->boundingRect().center()).toPoint();
    QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, middle);
    EXPECT_TRUE(field->IsFocused());
    field->Unfocus();
    return std::pair(text, field->Text());
  };
  const char* sendButton = "ButtonBase { width: 100; height: 100; anchors.right: parent.right }";
  EXPECT_EQ(tap(QByteArray("InputField { hasSendButton: true; ") + sendButton + " }", "한").first, "한글");
  // The magnifier becomes a button that clears the text, but only after the tap.
  EXPECT_EQ(tap("import Shell\nSearchField { width: 1400 }", "").second, "글");
}

TEST(InputFields, ClickingDoesNotScrollTheText) {
  Screen screen("TextArea { height: 400 }");
  auto* field = qobject_cast<InputField*>(screen.root);
  const auto click = [&] {
    QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, field->mapToScene({300, 200}).toPoint());
  };
  click();
  ASSERT_TRUE(field->IsFocused());
  field->SetText("1\n2\n3\n4\n5\n6\n7\n8\n9");
  QQuickItem* input = screen.stage.Window()->activeFocusItem();
  input->setProperty("cursorPosition", 17);
  const double end = input->y();
  EXPECT_LT(end, -100);
  click();
  EXPECT_LT(input->property("cursorPosition").toInt(), 15);
  EXPECT_EQ(input->y(), end);
  input->setProperty("cursorPosition", 0);
  EXPECT_EQ(input->y(), 0);
}

TEST(InputFields, SupportKeyboardNavigation) {
  Screen screen(R"(Item {
    width: 1536; height: 2000
    Button { objectName: "under"; isDefault: true; width: 400; height: 200 }
    Column {
      y: 600
      InputField { objectName: "one" }
      InputField { visible: false }
      TextArea { objectName: "two" }
      InputField { objectName: "three" }
      Button { width: 400; height: 200 }
      Button { objectName: "send"; isDefault: true; width: 400; height: 200 }
    }
    MouseArea { width: 1536; height: 500 }
  })");
  const auto press = [&](Qt::Key key) { QTest::keyClick(screen.stage.Window(), key); };
  const auto focusedField = [&] {
    for (const char* name : {"one", "two", "three"})
      if (screen.Find<InputField>(name)->IsFocused()) return name;
    return "none";
  };
  screen.Find<InputField>("one")->Focus();
  for (const char* name : {"two", "three", "one"}) {
    press(Qt::Key_Tab);
    EXPECT_STREQ(focusedField(), name);
  }
  press(Qt::Key_Backtab);
  EXPECT_STREQ(focusedField(), "three");

  QSignalSpy sent(screen.Find<Button>("send"), &Button::clicked);
  QSignalSpy covered(screen.Find<Button>("under"), &Button::clicked);
  press(Qt::Key_Return);
  EXPECT_EQ(sent.size(), 1);
  press(Qt::Key_Enter);  // also works when no field has the focus
  EXPECT_EQ(sent.size(), 2);
  screen.Find<InputField>("two")->Focus();
  press(Qt::Key_Return);  // starts a new line, because this field is a TextArea
  EXPECT_EQ(sent.size(), 2);
  // With `keepsKeys`, which search fields and chats use, Enter doesn't press the default button.
  screen.Find<InputField>("three")->setProperty("keepsKeys", true);
  screen.Find<InputField>("three")->Focus();
  press(Qt::Key_Return);
  press(Qt::Key_Enter);
  EXPECT_EQ(sent.size(), 2);
  EXPECT_EQ(covered.size(), 0);
}

TEST(InputFields, IgnoreKeysWhileCovered) {
  Screen screen(R"(Item {
    width: 1536; height: 2000
    ScrollView {
      width: 1536; height: 600
      Column {
        Item { width: 1; height: 2000 }
        InputField { objectName: "scrolled out" }
      }
    }
    InputField { objectName: "behind"; y: 700; keepsKeys: true }
    Scrim {
      objectName: "dialog"
      visible: false
      InputField { objectName: "inside"; y: 1000 }
      Button { objectName: "no"; y: 1200; isDefault: true }
    }
  })");
  auto *behind = screen.Find<InputField>("behind"), *inside = screen.Find<InputField>("inside");
  auto* dialog = screen.Find<QQuickItem>("dialog");
  QSignalSpy submitted(behind, &InputField::submitted);
  QSignalSpy answered(screen.Find<Button>("no"), &Button::clicked);
  const auto press = [&](Qt::Key key) {
    QTest::keyClick(screen.stage.Window(), key);
    QCoreApplication::sendPostedEvents();
  };
  const auto cursorOver = [&](const InputField* field) {
    const QPointF middle = field->mapToScene(field->boundingRect().center());
    QTest::mouseMove(screen.stage.Window(), middle.toPoint() + QPoint(0, 5));
    QTest::mouseMove(screen.stage.Window(), middle.toPoint());
    return screen.stage.Window()->cursor().shape();
  };
  EXPECT_EQ(cursorOver(behind), Qt::IBeamCursor);
  behind->Focus();
  press(Qt::Key_A);
  dialog->setVisible(true);
  EXPECT_EQ(cursorOver(behind), Qt::ArrowCursor);
  press(Qt::Key_B);
  QInputMethodEvent composed;
  composed.setCommitString("b");
  QCoreApplication::sendEvent(screen.stage.Window()->activeFocusItem(), &composed);
  press(Qt::Key_Return);
  EXPECT_EQ(submitted.size(), 0);
  EXPECT_EQ(answered.size(), 1);
  dialog->setVisible(false);
  press(Qt::Key_C);
  EXPECT_EQ(behind->Text(), "ac");

  dialog->setVisible(true);
  for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Tab, Qt::Key_Backtab}) {
    press(key);
    EXPECT_TRUE(inside->IsFocused()) << key;
  }
  inside->setVisible(false);
  press(Qt::Key_Tab);
  EXPECT_FALSE(behind->IsFocused());

  dialog->setVisible(false);
  auto* scrolledOut = screen.Find<InputField>("scrolled out");
  scrolledOut->Focus();
  press(Qt::Key_A);
  EXPECT_EQ(scrolledOut->Text(), "a");

  IgnoreTapsBriefly(screen.root);  // as on every new screen
  behind->Focus();
  press(Qt::Key_D);
  EXPECT_EQ(behind->Text(), "acd");
}

TEST(Stage, ScalesTheCanvasToFitTheWindow) {
  Stage stage{{540, 960}};
  const struct {
    QSize window;
    double height, margin;
  } cases[] = {{{540, 960}, 2731, 0},    {{360, 640}, 2731, 0},    {{450, 1000}, 3413, 0},
               {{1366, 700}, 2048, 420}, {{1400, 788}, 2241, 430}, {{1920, 1080}, 2731, 656}};
  for (const auto& [window, height, margin] : cases) {
    stage.Window()->resize(window);
    const QRectF seen = stage.Canvas()->mapRectToScene(stage.Canvas()->boundingRect());
    EXPECT_NEAR(stage.Canvas()->height(), height, 1) << window.width();
    EXPECT_NEAR(seen.x(), margin, 1) << window.width();
    EXPECT_NEAR(seen.right(), window.width() - margin, 1) << window.width();
    EXPECT_NEAR(seen.height(), window.height(), 1) << window.width();
  }
}

TEST(ScrollView, KeepsScrollingAfterAFlick) {
  Clock::Simulate(1'000'000);
  Screen screen(R"(ScrollViewBase {
    width: 1000; height: 1000; content: strip
    Item { id: strip; width: 1000; height: 5000
      Tappable { objectName: "row"; width: 1000; height: 300 } }
  })");
  auto* view = qobject_cast<ScrollView*>(screen.root);
  QSignalSpy moves(view, &ScrollView::valueChanged), taps(screen.Find<Tappable>("row"), &Tappable::clicked);
  view->SetOffset({0, 500});
  EXPECT_EQ(moves.count(), 1);
  view->Content()->setY(-100);
  EXPECT_EQ(moves.count(), 2);
  EXPECT_EQ(view->Offset(), QPointF(0, 100));

  // Dragging a row doesn't tap it, and the list keeps scrolling after the release.
  const double scale = 540.0 / 1536;
  const auto at = [&](double y) { return (QPointF(300, y) * scale).toPoint(); };
  QTest::mousePress(screen.stage.Window(), Qt::LeftButton, {}, at(150));
  for (int y = 150; y > 0; y -= 30) {
    QTest::mouseMove(screen.stage.Window(), at(y));
    Frames::Step(16);
  }
  QTest::mouseRelease(screen.stage.Window(), Qt::LeftButton, {}, at(30));
  EXPECT_EQ(taps.count(), 0);
  EXPECT_LT(view->Velocity().y(), -100);
  const double released = view->Offset().y();
  EXPECT_GT(released, 120);
  Pass(4);
  EXPECT_GT(view->Offset().y(), released + 50);
  EXPECT_EQ(view->Velocity(), QPointF());

  // An elastic view scrolls past its end and springs back. Other views stop at the end.
  view->SetOffset({0, 3900});
  view->SetVelocity({0, -5000});
  Pass(0.1);
  EXPECT_GT(view->Offset().y(), 4000);
  Pass(2);
  EXPECT_EQ(view->Offset().y(), 4000);
  view->SetElastic(false);
  view->SetOffset({0, 3900});
  view->SetVelocity({0, -5000});
  Pass(0.1);
  EXPECT_EQ(view->Offset().y(), 4000);
  QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, at(50));
  view->SetOffset({});
  QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, at(50));
  EXPECT_EQ(taps.count(), 1);
}

TEST(ScrollView, SupportsTouchpadsAndMouseWheels) {
  Clock::Simulate(1'000'000);
  Screen screen(R"(ScrollViewBase {
    width: 1000; height: 1000; content: list
    Item { id: list; width: 1000; height: 5000
      ScrollViewBase { objectName: "row"; width: 1000; height: 1000; isHorizontal: true; isVertical: false; content: strip
        Item { id: strip; width: 2000; height: 1000
          Tappable { objectName: "card"; width: 2000; height: 1000 } } } }
  })");
  auto *list = qobject_cast<ScrollView*>(screen.root), *row = screen.Find<ScrollView>("row");
  const double scale = 540.0 / 1536;
  const auto scroll = [&](QPoint pixels, QPoint angle, Qt::ScrollPhase phase) {
    const QPointF at(100, 100);
    QWheelEvent event(at, at, pixels, angle, {}, {}, phase, false);
    QCoreApplication::sendEvent(screen.stage.Window(), &event);
    Frames::Step(16);
  };
  // On a touchpad, the content moves exactly as far as the fingers, however slowly they move.
  scroll({0, -1}, {0, -12}, Qt::ScrollBegin);
  for (int i = 0; i < 20; ++i) scroll({i % 2, -2}, {12 * (i % 2), -24}, Qt::ScrollUpdate);
  scroll({}, {}, Qt::ScrollEnd);
  EXPECT_NEAR(list->Offset().y(), 41 / scale, 1);
  EXPECT_EQ(row->Offset().x(), 0);
  scroll({-10, 3}, {-120, 36}, Qt::ScrollUpdate);
  EXPECT_NEAR(row->Offset().x(), 10 / scale, 1);
  EXPECT_NEAR(list->Offset().y(), 41 / scale, 1);
  scroll({}, {0, -30}, Qt::NoScrollPhase);  // some wheel events contain an angle, but no distance in pixels
  EXPECT_NEAR(list->Offset().y(), 41 / scale + 65, 1);

  // A mouse wheel scrolls the list, not the row under the pointer. A click while the list is still moving
  // isn't mistaken for a drag.
  const double before = list->Offset().y();
  for (int i = 0; i < 3; ++i) scroll({}, {0, -120}, Qt::NoScrollPhase);
  EXPECT_NEAR(row->Offset().x(), 10 / scale, 1);
  EXPECT_LT(list->Velocity().y(), -1000);
  QSignalSpy taps(screen.Find<Tappable>("card"), &Tappable::clicked);
  QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {}, {100, 100});
  EXPECT_EQ(taps.count(), 1);
  EXPECT_GT(list->Offset().y(), before);
  // If the list is too short to scroll, the mouse wheel scrolls the row under the pointer instead.
  list->Stop();
  list->Content()->setHeight(1000);
  scroll({}, {0, -120}, Qt::NoScrollPhase);
  EXPECT_LT(row->Velocity().x(), -300);
}

TEST(Animator, InterruptedClipsStillRunTheirScriptActions) {
  Clock::Simulate(1'000'000);
  Screen screen(R"(Item {
    property string heard
    Clips {
      objectName: "clips"; initial: "Start"
      Clip { name: "Start"; next: "Idle"
        SequentialAnimation {
          PauseAnimation { duration: 60000 }
          ScriptAction { script: screen.heard += "start " }
          PauseAnimation { duration: 60000 }
          ScriptAction { script: screen.heard += "end " } } }
      Clip { name: "Idle"; loops: true; PauseAnimation { duration: 10 } }
      Clip { name: "Endless"; PauseAnimation { duration: 10; loops: Animation.Infinite } }
    }
    id: screen
  })");
  auto* clips = screen.Find<Animator>("clips");
  Pass(0.1);
  EXPECT_EQ(clips->Playing(), "Start");
  clips->Play("Start");
  Pass(0.1);
  EXPECT_EQ(screen.root->property("heard"), "start end ");
  clips->Play("Endless");
  Pass(0.1);
  EXPECT_EQ(screen.root->property("heard"), "start end start end ");
  clips->Play("Idle");
  Pass(0.1);
  EXPECT_EQ(clips->Playing(), "Idle");
}

TEST(Tween, IsCanceledWhenItsOwnerIsDestroyed) {
  Clock::Simulate(1'000'000);
  QString events;
  double value = -1;
  auto owner = std::make_unique<QObject>();
  const auto part = [&](double from, double to) {
    return Tween::Value(owner.get(), from, to, 1, [&](double now) { value = now; })
        .Ease(QEasingCurve::Linear);
  };
  Tween tween = Tween::Sequence(owner.get())
                    .Then(part(0, 10))
                    .Then([&] { events += "a"; })
                    .Then(Tween::Wait(1))
                    .Then(part(10, 20))
                    .Repeat(2, true)
                    .OnDone([&] { events += "b"; });
  Pass(0.5);
  EXPECT_NEAR(value, 5, 0.5);
  Pass(1);
  EXPECT_EQ(value, 10);
  Pass(1.5);
  EXPECT_NEAR(value, 20, 0.5);
  Pass(2.5);
  EXPECT_NEAR(value, 5, 0.5);
  EXPECT_EQ(events, "a");
  Pass(0.6);
  EXPECT_EQ(value, 0);
  EXPECT_EQ(events, "ab");
  EXPECT_FALSE(tween.IsRunning());

  tween = part(0, 1).Repeat(Tween::kForever);
  Pass(5.5);
  EXPECT_NEAR(value, 0.5, 0.1);
  owner.reset();
  Pass(0.3);
  EXPECT_NEAR(value, 0.5, 0.1);
  EXPECT_FALSE(tween.IsRunning());
}

TEST(Widgets, CanBeCreatedAndRendered) {
  QFile file(":/qml/Gallery.qml");
  ASSERT_TRUE(file.open(QIODevice::ReadOnly));
  Screen screen(file.readAll());
  screen.stage.Window()->resize(1024, 3307);
  screen.Find<Button>("priced")->SetSprite(Sprite::FromResource("Images/RewardIcons/Coin_Reward"));
  auto* button = screen.Find<Button>("proceed");
  QSignalSpy clicks(button, &Button::clicked);
  QTest::mouseClick(screen.stage.Window(), Qt::LeftButton, {},
                    button->mapToScene({button->width() / 2, button->height() / 2}).toPoint());
  EXPECT_EQ(clicks.count(), 1);
  // Render the cards once, because they request their images only when they know their size.
  screen.stage.Window()->grabWindow();
  while (PendingWork::Count()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 5);
  Hand hand;
  QMetaObject::invokeMethod(screen.Find<QQuickItem>("flight"), "fly", Q_ARG(QPointF, QPointF(1180, 850)),
                            Q_ARG(int, 12));
  screen.Find<QQuickItem>("counting")->setProperty("value", 12500);
  hand.Wait(0.6);
  EXPECT_TRUE(screen.stage.Window()->grabWindow().save(Phone::PictureFile("gallery")));
}

TEST(CardArt, ShowsTheRarityAndPrintRunOfTheCard) {
  const struct {
    const char *type, *limit;
    int serial;
    CardKind::Id kind;
    const char* text;
  } cases[] = {{"base", "99999", 14, CardKind::Base, ""},
               {"base", "500", 14, CardKind::Rookie, "14/500"},
               {"rare", "99999", 14, CardKind::Rare, ""},
               {"rare", "99", 0, CardKind::Limited, "99"}};
  for (const auto& [type, limit, serial, kind, text] : cases) {
    Card card;
    card.card_type = type;
    card.card_limit = limit;
    card.card_serial_number = serial;
    card.power_rank = 91;
    card.multiplier = 3;
    const CardArt art(card);
    EXPECT_EQ(art.kind, kind) << type << limit;
    EXPECT_EQ(art.limit, text) << type << limit;
    EXPECT_EQ(art.rating, 91);
    EXPECT_EQ(art.multiplier, 3);
  }
}

// Without a GPU, full-screen effects use a lot of CPU time, so they must end after a few seconds.
TEST(Celebration, StopsDrawingWhenItsAnimationsEnd) {
  Screen screen(R"(import Celebration
Item {
  width: 1536; height: 2700
  Rays { anchors.centerIn: parent; width: 2400; height: width; turns: true }
  Confetti { anchors.fill: parent }
  Stars { anchors.fill: parent }
  Flight { objectName: "flight"; thing: Component { CoinIcon {} } to: Qt.point(1200, 60) }
  CountingNumber { objectName: "counting"; words: "%1 COINS" }
})");
  Hand hand;
  auto* number = screen.Find<QQuickItem>("counting");
  auto* flight = screen.Find<QQuickItem>("flight");
  QSignalSpy arrivals(flight, SIGNAL(arrived())),
      frames(screen.stage.Window(), &QQuickWindow::beforeRendering);
  EXPECT_TRUE(QMetaObject::invokeMethod(flight, "fly", Q_ARG(QPointF, {}), Q_ARG(int, 8)));
  number->setProperty("value", 500);
  hand.Wait(0.3);
  const int counted = number->property("shown").toInt();
  EXPECT_TRUE(counted > 100 && counted < 490) << counted;
  EXPECT_EQ(arrivals.count(), 0);
  EXPECT_TRUE(frames.count() || frames.wait());
  hand.Wait(6);
  EXPECT_EQ(arrivals.count(), 1);
  EXPECT_EQ(number->property("text").toString(), "500 COINS");
  frames.wait(100);  // the window draws in real time, so one more frame may be pending
  hand.Wait(2);
  EXPECT_FALSE(frames.wait(100));
}
