#include <QQmlComponent>

#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"

namespace {

QStringList heard;

}  // namespace

// A screen that writes down what it is told.
class Probe : public BaseView {
  Q_OBJECT
 public:
  Probe() { setObjectName(QString::number(++count)); }
  inline static int count = 0;

  void OnAddSubView() override { Hear("OnAddSubView"); }
  void OnRemoveLastSubView() override { Hear("OnRemoveLastSubView"); }
  void OnDismissedSubviews(const QVariant& data) override { Hear("OnDismissedSubviews " + data.toString()); }
  QVariantMap OnViewDidUnload() override {
    Hear("OnViewDidUnload");
    return {{"from", objectName()}};
  }
  void OnViewDidReload(const QVariantMap& data) override {
    Hear("OnViewDidReload " + data["from"].toString());
  }

 private:
  void Hear(const QString& what) { heard << objectName() + " " + what; }
};

class Navigation : public testing::Test {
 protected:
  Navigation() {
    qmlRegisterType<Probe>("Probes", 1, 0, "Probe");
    phone.PlayAsGuest();
  }
  UIManager* Ui() { return UIManager::Instance(); }
  SceneController* Scene() { return SceneController::Get(); }
  // Puts a probe in the place of the main screen.
  void OpenProbe() {
    SceneHandler* scene = SceneHandler::Get();
    Ui()->CreateScreen("Probe", ScreenId::Auction, scene->mainCanvas, scene->topPanel);
    phone.Wait(0.1);
    heard.clear();
  }
  Phone phone;
};

TEST_F(Navigation, TellsScreensWhatHappensAroundThem) {
  OpenProbe();
  const auto open = [&](bool hideBelow) { return Ui()->CreateSubScreen("Probe", 0, hideBelow); };
  open(true);
  QPointer second = open(true);
  open(false);
  EXPECT_TRUE(second->isVisible());
  Ui()->BackToPreviousScreen();  // the second one was never covered
  Ui()->BackToPreviousScreen();
  Ui()->BackToPreviousScreen();
  Ui()->BackToPreviousScreen();  // nothing is left
  open(true);
  Ui()->DismissAllSubviews("done");
  EXPECT_EQ(heard, QStringList({"1 OnAddSubView", "1 OnAddSubView", "1 OnAddSubView",  //
                                "4 OnViewDidUnload",                                   //
                                "3 OnViewDidUnload", "2 OnViewDidReload 3",            //
                                "2 OnViewDidUnload", "1 OnRemoveLastSubView",          //
                                "1 OnAddSubView", "1 OnDismissedSubviews done", "1 OnRemoveLastSubView"}));
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);

  // One that removed itself doesn't stand in the way.
  open(true);
  Destroy(open(true));
  phone.Wait(0.1);
  Ui()->BackToPreviousScreen();
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);
}

TEST_F(Navigation, CarriesAlertsOverToTheNextScene) {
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

TEST_F(Navigation, ReachesTheSceneAskedForLast) {
  Scene()->SwitchScene(SceneType::StoreScene, {{"loadTab", 2}});
  EXPECT_EQ(Scene()->Data->data["loadTab"], 2);
  phone.Wait(0.2).Picture("curtain");
  Scene()->SwitchScene(SceneType::HomeScene);  // where we were: it is made anew
  phone.Wait(3);
  EXPECT_FALSE(Scene()->Data);
  EXPECT_FALSE(Scene()->IsSceneLoading());
  EXPECT_EQ(Ui()->GetCurrentScreenID(), ScreenId::Home);
  EXPECT_TRUE(Ui()->CurrentView());
  phone.Picture("home");
}

TEST_F(Navigation, GoesBackFromEveryDepth) {
  struct PopUp : Node, BackStop {
    explicit PopUp(BackOrder order)
        : Node(UIManager::Instance()->UINatigationController->topCanvasTrans), BackStop(order) {}
    void OnBack() override { Destroy(this); }
  };
  OpenProbe();
  Ui()->CreateSubScreen("Probe", 0, true);
  Ui()->CreateSubScreen("Probe", 0, true);
  QPointer popUp = new PopUp(BackOrder::PopUp), card = new PopUp(BackOrder::FullCard);
  Ui()->alertViewController->CreateAlert("News", "on top", AlertType::Information);
  SceneHandler::Get()->topPanel->RightButtonAction();

  const auto back = [&] { phone.Back().Wait(0.3); };
  back();
  EXPECT_FALSE(Ui()->alertViewController->CurrentAlertView());
  EXPECT_TRUE(card);
  back();
  EXPECT_FALSE(card);
  back();
  EXPECT_FALSE(popUp);
  phone.Picture("drawer");
  back();
  EXPECT_FALSE(SceneHandler::Get()->topPanel->isNotificationShowing);
  back();
  EXPECT_EQ(Ui()->GetSubViewCount(), 1);
  back();
  EXPECT_EQ(Ui()->GetSubViewCount(), 0);
  back();
  phone.Sees("QUIT GAME");
  back();
  phone.DoesNotSee("QUIT GAME");
}

TEST_F(Navigation, CountsCoinsInTheTopBar) {
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  TopPanel* bar = SceneHandler::Get()->topPanel;
  const struct {
    int before, change;
    const char *during, *after;
  } cases[] = {{1000, 105, "1010", "1105"}, {1000, -105, "990", "895"}, {10'000'000, 1, "10000000", "10.0M"}};
  for (const auto& [before, change, during, after] : cases) {
    data->User().score.coins = before;
    QStringList shown;
    const auto connection = QObject::connect(bar, &TopPanel::changed, [&] { shown << bar->coinsText; });
    data->AddLocalUserScore(CommonRewardType::Coins, change, "Quest", change < 0);
    phone.Wait(2);
    QObject::disconnect(connection);
    EXPECT_TRUE(shown.contains(during)) << during;
    EXPECT_EQ(bar->coinsText, after);
  }
}

TEST_F(Navigation, AsksBeforeAnActivityIsLeft) {
  OpenProbe();
  phone.Tap("STORE").Sees("EXIT\nAUCTION ?").Tap("NO").Wait(0.2);
  EXPECT_EQ(Scene()->CurrentScene(), SceneType::HomeScene);
  phone.Tap("STORE").Tap("YES").Wait(2);
  EXPECT_EQ(Scene()->CurrentScene(), SceneType::StoreScene);
}

// Both kinds of tabs, over two pages each.
TEST(Tabs, BringTheirPages) {
  Hand hand;
  Stage stage({540, 960});
  for (const char* kind :
       {"Item { TabBarAnimationHandler { tabs: [one, two]; tabViews: [first, second] }",
        "TabViewController { tabs: [one, two]; tabViews: [first, second]; tabViewPanel: strip"}) {
    QQmlComponent component(stage.Qml());
    component.setData(QByteArray("import QtQuick; import Navigation; import Ui\n") + kind + R"(
      TabRow { Tab { id: one; caption: "ONE"; isOn: true } Tab { id: two; caption: "TWO" } }
      Item {
        id: strip
        y: 500
        width: 1536
        Item { id: first; width: 1536; Caption { text: "FIRST PAGE" } }
        Item { id: second; width: 1536; x: 1536; Caption { text: "SECOND PAGE" } }
      }
    })",
                      {});
    std::unique_ptr<QObject> screen(component.create());
    ASSERT_TRUE(screen) << qPrintable(component.errorString());
    qobject_cast<QQuickItem*>(screen.get())->setParentItem(stage.Canvas());
    hand.Pass(0.1);
    EXPECT_TRUE(hand.Sees("FIRST PAGE") && !hand.Sees("SECOND PAGE"));
    hand.Tap("TWO");
    hand.Pass(1.5);
    EXPECT_TRUE(hand.Sees("SECOND PAGE") && !hand.Sees("FIRST PAGE"));
    hand.Tap("ONE");
    hand.Pass(1.5);
    EXPECT_TRUE(hand.Sees("FIRST PAGE") && !hand.Sees("SECOND PAGE"));
  }
}

#include "navigation_tests.moc"
