#include <QQmlComponent>

#include "api/me.h"
#include "engine/preferences.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/slide.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "shell/navigation/transition_animation.h"
#include "shell/navigation/ui_manager.h"
#include "shell/ui/phone_notice.h"
#include "tests/phone.h"

namespace {

QStringList calls;

}  // namespace

// A screen that records calls to its event handlers, such as OnOpened().
class Probe : public BaseView {
  Q_OBJECT
 public:
  Probe() { setObjectName(QString::number(++count)); }
  inline static int count = 0;

  QList<BarPart> disabledParts;

  void OnOpened(const QVariantMap& data) override { Record("OnOpened " + data["loadTab"].toString()); }
  void SetCovered(bool covered) override { Record(covered ? "is covered" : "is uncovered"); }
  bool CanUse(BarPart part) override { return !disabledParts.contains(part); }
  void OnAddSubView() override { Record("OnAddSubView"); }
  void OnRemoveLastSubView() override { Record("OnRemoveLastSubView"); }
  void OnDismissedSubviews(const QVariant& data) override {
    Record("OnDismissedSubviews " + data.toString());
  }
  QVariantMap OnViewDidUnload() override {
    Record("OnViewDidUnload");
    return {{"from", objectName()}};
  }
  void OnViewDidReload(const QVariantMap& data) override {
    Record("OnViewDidReload " + data["from"].toString());
  }

 private:
  void Record(const QString& what) { calls << objectName() + " " + what; }
};

class Navigation : public testing::Test {
 protected:
  Navigation() {
    qmlRegisterType<Probe>("Probes", 1, 0, "Probe");
    phone.PlayAsGuest();
  }
  UIManager* Ui() { return UIManager::Instance(); }
  SceneController* Scene() { return SceneController::Get(); }
  // Replaces the main screen with a Probe.
  void OpenProbe(const QString& expected = "1 OnOpened ") {
    SceneHandler* scene = SceneHandler::Get();
    Ui()->CreateScreen("Probe", ScreenId::Auction, scene->mainCanvas, scene->topPanel);
    phone.Wait(0.1);
    EXPECT_EQ(calls, QStringList(expected));
    calls.clear();
  }
  Phone phone;
};

TEST_F(Navigation, NotifiesScreensWhenSubScreensOpenOrClose) {
  OpenProbe();
  const auto open = [&](bool hideBelow) { return Ui()->CreateSubScreen("Probe", 0, hideBelow); };
  open(true);
  QPointer second = open(true);
  open(false);
  EXPECT_TRUE(second->isVisible());
  Ui()->BackToPreviousScreen();  // the screen below was never hidden, so it isn't notified
  Ui()->BackToPreviousScreen();
  Ui()->BackToPreviousScreen();
  Ui()->BackToPreviousScreen();  // nothing is left to close
  open(true);
  Ui()->DismissAllSubviews("done");
  EXPECT_EQ(calls, QStringList({"1 OnAddSubView", "1 OnAddSubView", "1 OnAddSubView",  //
                                "4 OnViewDidUnload",                                   //
                                "3 OnViewDidUnload", "2 OnViewDidReload 3",            //
                                "2 OnViewDidUnload", "1 OnRemoveLastSubView",          //
                                "1 OnAddSubView", "1 OnDismissedSubviews done", "1 OnRemoveLastSubView"}));
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);

  // Going back skips sub-screens that have already been destroyed.
  open(true);
  Destroy(open(true));
  phone.Wait(0.1);
  Ui()->BackToPreviousScreen();
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);

  BaseView* closing = open(true);
  closing->setAcceptedMouseButtons(Qt::LeftButton);
  phone.Wait(1);
  EXPECT_EQ(HitTest(closing, closing->mapToScene({9, 9})), closing);
  Ui()->BackToPreviousScreen();
  EXPECT_NE(HitTest(closing, closing->mapToScene({9, 9})), closing) << "it ignores taps while it slides out";
  EXPECT_TRUE(closing->isEnabled()) << "its buttons would turn gray";
}

TEST_F(Navigation, NotifiesScreensWhenTheLastOverlayCloses) {
  OpenProbe();
  auto* subScreen = Ui()->CreateSubScreen<Probe>("Probe");
  calls.clear();
  phone.Tap("level").Sees("NEXT LEVEL");
  SceneHandler::Get()->topPanel->RightButtonAction();
  phone.Back().Wait(0.3).DoesNotSee("NEXT LEVEL");
  EXPECT_EQ(calls, QStringList({"2 is covered", "1 is covered"}));
  phone.Back().Wait(0.3);
  EXPECT_EQ(calls.mid(2), QStringList({"2 is uncovered", "1 is uncovered"}));

  subScreen->disabledParts = {BarPart::Back, BarPart::Tab};
  phone.Back().Wait(0.3);
  phone.Tap("HOME").Wait(0.3);
  EXPECT_EQ(Ui()->GetSubViewCount(), 1) << "the screen can't be left yet";
  subScreen->disabledParts.clear();
  phone.Back().Wait(0.3);
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);

  SceneHandler::Get()->topCanvas->setEnabled(false);
  phone.GetHand().TapAt({380, 83});
  phone.Wait(0.5).DoesNotSee("NEXT LEVEL");
}

TEST_F(Navigation, LevelPopUpLoadsAfterTheConnectionIsRestored) {
  phone.Server().Break("GET /xp-info", Fault::Disconnect);
  phone.Tap("level").Sees("NEXT LEVEL").Wait(1).DoesNotSee("OPEN A PACK").Picture("level-loading");
  phone.Server().EndFaults();
  phone.Sees("OPEN A PACK").Picture("level");
}

TEST_F(Navigation, SkipsAlertsWhoseOwnerWasDestroyed) {
  AlertViewController* alerts = Ui()->alertViewController;
  QObject match;
  auto battle = std::make_unique<QObject>();
  const auto ask = [&](const char* text, const QObject* asker) {
    return alerts->CreateAlert("Question", text, AlertType::Confirmation, {"No", "Yes"}, {asker, [] {}});
  };
  const AlertHandle shown = ask("first", &match), waiting = ask("second", &match);
  ask("third", battle.get());
  ask("fourth", &match);
  alerts->CreateAlert({.title = "No template", .path = "Prefabs/Alerts/Missing"});
  const char path[] = "/home/Ann/league.db";
  alerts->CreateAlert("News", QString("last\n\n") + path, AlertType::Information);
  alerts->Withdraw(waiting);
  phone.Sees("FIRST");
  alerts->Withdraw(shown);
  alerts->Withdraw(shown);
  phone.Sees("THIRD");
  battle.reset();
  phone.Sees("FOURTH");
  const auto listen = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
  phone.Tap("YES").Sees("LAST");
  EXPECT_TRUE(phone.GetHand().Texts().contains(path)) << "paths are case-sensitive";
  phone.Tap("OK").Wait(0.1);
  qInstallMessageHandler(listen);
  EXPECT_EQ(alerts->GetAlertQueueCount(), 0);
}

TEST_F(Navigation, RestoresOpenAlertsAfterSceneChanges) {
  QStringList answers;
  AlertViewController* alerts = Ui()->alertViewController;
  const auto ask = [&](const char* text, const QObject* asker) {
    alerts->CreateAlert("Question", text, AlertType::Confirmation, {"No", "Yes"},
                        {asker, [&answers, text](bool yes) { answers << text + QString(yes ? "+" : "-"); }});
  };
  ask("first", Scene());
  ask("of the home screen", Ui()->CurrentView());
  ask("third", Scene());
  alerts->CreateAlert("News", "fourth", AlertType::Information);
  phone.Sees("FIRST").DoesNotSee("THIRD");
  Scene()->SwitchScene(SceneType::AuctionScene);
  phone.Wait(2).Sees("FIRST").Tap("YES").Sees("THIRD").Tap("NO").Sees("FOURTH");
  phone.Back().Wait(0.1).DoesNotSee("FOURTH");
  EXPECT_EQ(answers, QStringList({"first+", "third-"}));
  EXPECT_EQ(alerts->GetAlertQueueCount(), 0);
}

TEST_F(Navigation, OpensTheSceneThatWasRequestedLast) {
  Scene()->SwitchScene(SceneType::StoreScene, {{"loadTab", 2}});
  EXPECT_EQ(Scene()->Data->data["loadTab"], 2);
  phone.Wait(0.2).Picture("curtain");
  // goes back to the previous scene while the store is still loading
  Scene()->SwitchScene(SceneType::HomeScene);
  phone.Wait(3);
  EXPECT_FALSE(Scene()->IsSceneLoading());
  EXPECT_EQ(Ui()->GetCurrentScreenID(), ScreenId::Home);
  EXPECT_TRUE(Ui()->CurrentView());
  phone.Picture("home");

  Preferences::Set("ShowCollectionsNotifications", 1);
  Scene()->SwitchScene(SceneType::AlbumScene, {{"loadTab", 3}});
  phone.Sees("ALL CARDS").Wait(2);
  EXPECT_FALSE(SceneHandler::Get()->topPanel->redNotificationsIcon);
  OpenProbe("1 OnOpened 3");  // OnOpened() receives `loadTab` (3), which was passed to SwitchScene()
  Preferences::Set("ShowCollectionsNotifications", 1);
  Scene()->SwitchScene(SceneType::SettingsScene, {{"loadTab", 10}});
  phone.Sees("INVITE A FRIEND").Wait(2);
  EXPECT_TRUE(SceneHandler::Get()->topPanel->redNotificationsIcon);
}

// If a slow machine skips frames, the transition animation covers the screen in its very first frame. The new
// scene must still open.
TEST_F(Navigation, FinishesSceneChangesEvenOnASlowMachine) {
  Scene()->SwitchScene(SceneType::StoreScene);
  auto* curtain = FindBelow<TransitionAnimation>(Stage::Get()->Canvas());
  for (int frame = 0; !curtain && frame < 10; ++frame) {
    Frames::Step(16);
    curtain = FindBelow<TransitionAnimation>(Stage::Get()->Canvas());
  }
  ASSERT_TRUE(curtain);
  curtain->OnStartLoopAnimation();
  phone.Sees("POWER UPS");
}

TEST_F(Navigation, BackKeyClosesTheTopmostView) {
  struct PopUp : Node, BackHandler {
    explicit PopUp(BackPriority order)
        : Node(UIManager::Instance()->UINatigationController->topCanvasTrans), BackHandler(order) {}
    void OnBack() override { Destroy(this); }
  };
  OpenProbe();
  TopPanel* bar = SceneHandler::Get()->topPanel;
  Ui()->CreateSubScreen("Probe");
  Ui()->CreateSubScreen("Probe");
  bar->RightButtonAction();
  QPointer popUp = new PopUp(BackPriority::PopUp), article = new PopUp(BackPriority::Article),
           card = new PopUp(BackPriority::FullCard), shop = new PopUp(BackPriority::Shop),
           opening = new PopUp(BackPriority::Busy);
  Ui()->alertViewController->CreateAlert("News", "on top", AlertType::Information);
  PhoneNotice::Show("Older notice", {});
  PhoneNotice::Show("Newer notice", {});

  const auto back = [&] { phone.Back().Wait(0.3); };
  back();
  phone.DoesNotSee("Newer notice").Sees("Older notice");
  back();
  phone.DoesNotSee("Older notice");
  EXPECT_TRUE(Ui()->alertViewController->CurrentAlertView());
  back();
  EXPECT_FALSE(Ui()->alertViewController->CurrentAlertView());
  EXPECT_FALSE(IsBarPartEnabled(BarPart::Tab)) << "a pack is being opened";
  back();
  EXPECT_FALSE(opening);
  EXPECT_TRUE(shop);
  back();
  EXPECT_FALSE(shop);
  EXPECT_TRUE(card);
  back();
  EXPECT_FALSE(card);
  bar->SetImage(ButtonSide::Left, TopBarImages::Next);
  back();
  EXPECT_FALSE(article);
  EXPECT_EQ(bar->LeftImage(), int(TopBarImages::Back));
  back();
  EXPECT_FALSE(popUp);
  phone.Picture("drawer");
  back();
  EXPECT_FALSE(bar->isNotificationShowing);
  back();
  EXPECT_EQ(Ui()->GetSubViewCount(), 1);
  back();
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);
  back();
  phone.Sees("QUIT GAME");
  back();
  phone.DoesNotSee("QUIT GAME");
}

TEST_F(Navigation, EnterKeyCancelsTheQuitPrompt) {
  phone.Back().Sees("QUIT GAME");
  // Replaces the alert with a copy that records the answer instead of quitting the app.
  AlertModel question = *Ui()->alertViewController->CurrentAlertView()->Model();
  std::optional<bool> quits;
  question.buttonTapped = {qApp, [&](bool isSure) { quits = isSure; }};
  phone.Back();
  Ui()->alertViewController->CreateAlert(question);
  phone.Sees("QUIT GAME").Wait(0.5).Picture("quit").Press(Qt::Key_Return);
  EXPECT_EQ(quits, false);
}

TEST_F(Navigation, AnimatesChangesToTheCoinBalance) {
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  TopPanel* bar = SceneHandler::Get()->topPanel;
  const struct {
    int before, change;
    const char *during, *after;
  } cases[] = {{1000, 105, "1010", "1105"}, {1000, -105, "990", "895"}, {10'000'000, 1, "10000000", "10.0M"}};
  for (const auto& [before, change, during, after] : cases) {
    Me().score.coins = before;
    QStringList shown;
    const auto connection = QObject::connect(bar, &TopPanel::changed, [&] { shown << bar->coinsText; });
    data->AddLocalUserScore(CommonRewardType::Coins, change, "Quest", change < 0);
    phone.Wait(2);
    QObject::disconnect(connection);
    EXPECT_TRUE(shown.contains(during)) << during;
    EXPECT_EQ(bar->coinsText, after);
  }

  // The user pays while the balance is still counting up from their last reward.
  Me().score.coins = 1000;
  int highest = 0, lowest = 5000;
  const auto connection = QObject::connect(bar, &TopPanel::changed, [&] {
    highest = qMax(highest, bar->coinsText.toInt());
    lowest = qMin(lowest, bar->coinsText.toInt());
  });
  data->AddLocalUserScore(CommonRewardType::Coins, 500, "Quest");
  data->AddLocalUserScore(CommonRewardType::Coins, -100, "Quest", true);
  phone.Wait(3);
  QObject::disconnect(connection);
  EXPECT_EQ(bar->coinsText, "1400");
  EXPECT_EQ(highest, 1400);
  EXPECT_LT(lowest, 1000) << "the payment must show immediately";
  EXPECT_GE(lowest, 900);
}

TEST_F(Navigation, AsksForConfirmationBeforeLeavingTheAuctionScreen) {
  OpenProbe();
  phone.Tap("STORE").Sees("EXIT\nAUCTION ?").Tap("NO").Wait(0.2);
  EXPECT_EQ(Scene()->CurrentScene(), SceneType::HomeScene);
  phone.Tap("STORE").Tap("YES").Wait(2);
  EXPECT_EQ(Scene()->CurrentScene(), SceneType::StoreScene);
}

// Tests both tab classes, TabBarAnimationHandler and TabViewController, with two pages each.
TEST(Tabs, SwitchBetweenPages) {
  Hand hand;
  Stage stage({540, 960});
  const struct {
    const char *kind, *place;  // of the second page
  } cases[] = {
      {"Item { TabBarAnimationHandler { tabs: [one, two]; tabViews: [first, second] }",
       "anchors.left: parent.left"},
      {"TabViewController { tabs: [one, two]; tabViews: [first, second]; tabViewPanel: strip", "x: 1536"}};
  for (const auto& [kind, place] : cases) {
    QQmlComponent component(stage.Qml());
    component.setData(QByteArray("import QtQuick; import Account; import Shell; import Ui\n") + kind + R"(
      TabRow { Tab { id: one; caption: "ONE"; isOn: true } Tab { id: two; caption: "TWO" } }
      Item {
        id: strip
        y: 500
        width: 1536
        Item { id: first; width: 1536; Caption { text: "FIRST PAGE" } }
        Item { id: second; width: 1536; )" +
                          place + R"(; Caption { objectName: "second"; text: "SECOND PAGE" } }
      }
    })",
                      {});
    std::unique_ptr<QObject> screen(component.create());
    ASSERT_TRUE(screen) << qPrintable(component.errorString());
    qobject_cast<QQuickItem*>(screen.get())->setParentItem(stage.Canvas());
    hand.Wait(0.1);
    EXPECT_TRUE(hand.Sees("FIRST PAGE") && !hand.Sees("SECOND PAGE"));
    hand.Tap("TWO");
    const auto* text = FindNamedBelow(stage.Canvas(), "second");
    ASSERT_TRUE(text);
    EXPECT_GT(text->mapToItem(stage.Canvas(), {}).x(), 300) << "slides in";
    hand.Wait(1.5);
    EXPECT_EQ(text->mapToItem(stage.Canvas(), {}).x(), 0);
    EXPECT_TRUE(hand.Sees("SECOND PAGE") && !hand.Sees("FIRST PAGE"));
    hand.Tap("ONE");
    hand.Wait(1.5);
    EXPECT_TRUE(hand.Sees("FIRST PAGE") && !hand.Sees("SECOND PAGE"));
    if (auto* handler = screen->findChild<TabBarAnimationHandler*>()) {
      QList<int> selected;
      handler->SetTabAction(2, {&stage, [&](int tab) { selected << tab; }});
      for (int tab : {0, 1, 1}) handler->OpenTab(tab);
      EXPECT_EQ(selected, QList<int>({0, 1, 1}));
      // If there are more tabs in QML than SetTabAction() expects, an error is logged, and the extra tabs are
      // ignored.
      const auto listen = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
      handler->SetTabAction(1, {&stage, [&](int tab) { selected << tab; }});
      qInstallMessageHandler(listen);
      for (int tab : {0, 1}) handler->OpenTab(tab);
      EXPECT_EQ(selected, QList<int>({0, 1, 1, 0}));
    }
  }
}

// Until the second pop-up opens, the window shows a screenshot of the first one.
TEST_F(Navigation, IgnoresTapsBetweenTwoPopUps) {
  AlertViewController* alerts = Ui()->alertViewController;
  Inform("News", "first");
  phone.Sees("FIRST").Wait(0.5);
  alerts->RunWhenIdle({alerts, [] { Inform("News", "second"); }});
  alerts->RemoveAlertWithoutCallBack();
  phone.Wait(0.05).DoesNotSee("FIRST").DoesNotSee("SECOND");
  EXPECT_FALSE(phone.GetHand().CanTap("STORE"));
  phone.Sees("SECOND").Tap("OK").Tap("STORE");
}

// CMakeLists.txt also runs this test with a scaled display.
TEST(Slide, TakesScreenshotsOfTheWholeCanvas) {
  Stage stage({540, 960});
  stage.Window()->show();
  EXPECT_EQ(GrabCanvas().Image().size(), QSize(540, 960) * stage.Window()->effectiveDevicePixelRatio());
}

#include "navigation_tests.moc"
