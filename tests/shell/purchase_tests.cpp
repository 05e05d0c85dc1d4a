#include "api/api_handler.h"
#include "api/me.h"
#include "engine/files.h"
#include "gameserver/core/database.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"
#include "tests/phone.h"

namespace {

constexpr auto kTimeoutWait = 61;  // in seconds; longer than the default request timeout

// Signs in as the demo user and buys coins as a store screen would, with a spinner until the purchase ends.
class Shop {
 public:
  explicit Shop(Phone& phone) : phone_(phone) {
    phone_.PlayAsDemo();
    user_ = Me().user_id;
    Purchase::Instance()->InitializeIAP({});  // loads the prices
    phone_.Wait(1);
    phone_.Server().WithDatabase([this](Database& db) {
      const Json bundle = db.Row("select * from product where product_type = 'coins' order by price");
      item_ = QString::fromStdString(bundle["item_id"]);
      product_ = QString::fromStdString(bundle["app_bundle"]);
    });
  }

  // After a restart, signs the same user back in, even if somebody else was signed in last.
  void SignInAgain() {
    phone_.Wait(8);
    if (phone_.IsSeeing("SESSION HAS ENDED")) phone_.Tap("OK").Wait(1);
    GameManager* game = GameManager::GetInstance();
    if (Me().user_id == user_) return;
    if (phone_.IsSeeing("ALBUM")) game->Logout();
    phone_.PlayAsDemo();
  }

  void Buy() { Buy("coins", item_, product_); }
  void Buy(const char* type, const QString& item, const QString& product) {
    const BaseView* screen = UIManager::Instance()->CurrentView();
    const auto ended = [this, wait = std::make_shared<BusyIndicator>(screen)](
                           bool success, const QString& reply, const QString& error) {
      answers << (success ? "bought" : error);
      result = reply;
    };
    Purchase::Instance()->Buy(type, item, product, {screen, ended});
  }

  // Bought() counts the purchases delivered to this user, Others() those delivered to all other users.
  int Bought() { return Count("select count(*) from receipt where user = ?"); }
  int Others() { return Count("select count(*) from receipt where user <> ?"); }

  QStringList answers;
  QString result;

 private:
  // Doesn't use Phone::Count(), because another user may be signed in.
  int Count(const char* sql) {
    return phone_.Server().WithDatabase([&](Database& db) { return int(db.Number(sql, {user_})); });
  }

  Phone& phone_;
  QString user_, item_, product_;
};

void SwitchToNewGuest(Phone& phone) {
  GameManager::GetInstance()->Logout();
  phone.PlayAsGuest();
}

using Step = std::function<void(Phone&, Shop&)>;

struct Scenario {
  const char* name;
  std::vector<Step> steps;
  QStringList answers;
  bool isPaid;

  friend void PrintTo(const Scenario& scenario, std::ostream* out) { *out << scenario.name; }
};

std::vector<Scenario> Scenarios() {
  const auto fail = [](const char* call, Fault fault, int status = 400) -> Step {
    return [=](Phone& phone, Shop&) { phone.Server().BreakOnce(call, fault, status); };
  };
  const auto tap = [](const char* text) -> Step { return [=](Phone& phone, Shop&) { phone.Tap(text); }; };
  const Step buy = [](Phone&, Shop&shop) { shop.Buy(); }, pay = tap("PAY $");
  const Step kill = [](Phone& phone, Shop&) { phone.Restart(); };
  const Step switchUser = [](Phone& phone, Shop&) { SwitchToNewGuest(phone); };
  const Step endSession = [](Phone& phone, Shop&) {
    phone.Server().WithDatabase([](Database& db) { db.Run("delete from session"); });
  };
  const char *reserve = "POST /iap-reserve", *probe = "GET /server-time", *check = "POST /iap/purchase";
  const QString busy = "ExistingPurchasePending";
  return {
      {"NoInterruption", {buy, pay}, {"bought"}, true},

      {"ReservationRejected", {fail(reserve, Fault::Refuse), buy}, {"Failed"}, false},
      {"ReservationTimedOut", {fail(reserve, Fault::Hang), buy}, {"TimedOut"}, false},
      {"AppKilledDuringReservation", {fail(reserve, Fault::Hang), buy, kill}, {}, false},
      {"UserSwitchedDuringReservation", {fail(reserve, Fault::Hang), buy, switchUser}, {"Failed"}, false},
      {"SessionExpiredBeforeReservation", {endSession, buy}, {"Failed"}, false},

      {"PaymentCanceled", {buy, tap("CANCEL PAYMENT")}, {"UserCancelled"}, false},
      {"BackKeyInPaymentDialog", {buy, [](Phone& phone, Shop&) { phone.Back(); }}, {"UserCancelled"}, false},
      {"CardDeclined", {buy, tap("CARD DECLINED")}, {"PaymentDeclined"}, false},
      {"AppKilledInPaymentDialog", {buy, kill}, {}, false},
      {"SecondPurchaseInPaymentDialog", {buy, buy, pay}, {busy, "bought"}, true},
      {"SessionExpiredInPaymentDialog", {buy, endSession, pay}, {"Failed"}, true},

      {"ServerUnreachableAfterPayment", {fail(probe, Fault::Hang), buy, pay}, {"TimedOut"}, true},
      {"AppKilledAfterPayment", {fail(probe, Fault::Hang), buy, pay, kill}, {}, true},
      {"UserSwitchedAfterPayment", {fail(probe, Fault::Hang), buy, pay, switchUser}, {"Failed"}, true},

      {"ReceiptLost", {fail(check, Fault::Disconnect), buy, pay}, {"TimedOut"}, true},
      {"ReceiptRejected", {fail(check, Fault::Refuse), buy, pay}, {"Failed"}, true},
      {"ServerError", {fail(check, Fault::Refuse, 500), buy, pay}, {"TimedOut"}, true},
      {"ReplyLost", {fail(check, Fault::DropReply), buy, pay}, {"TimedOut"}, true},
      {"ReplyUnreadable", {fail(check, Fault::HtmlError), buy, pay}, {"TimedOut"}, true},
      {"ReceiptCheckTimedOut", {fail(check, Fault::Hang), buy, pay}, {"TimedOut"}, true},
      {"AppKilledDuringReceiptCheck", {fail(check, Fault::Hang), buy, pay, kill}, {}, true},
      {"UserSwitchedDuringReceiptCheck", {fail(check, Fault::Hang), buy, pay, switchUser}, {"Failed"}, true},
      {"SecondPurchaseDuringReceiptCheck",
       {fail(check, Fault::Hang), buy, pay, buy},
       {busy, "TimedOut"},
       true},
  };
}

}  // namespace

class InterruptedPurchase : public testing::TestWithParam<Scenario> {};

INSTANTIATE_TEST_SUITE_P(After, InterruptedPurchase, testing::ValuesIn(Scenarios()),
                         [](const auto& scenario) { return scenario.param.name; });

TEST_P(InterruptedPurchase, IsDeliveredExactlyOnceIfPaid) {
  const auto& [name, steps, answers, isPaid] = GetParam();
  Phone phone;
  Shop shop(phone);
  for (const Step& step : steps) {
    step(phone, shop);
    phone.Wait(1);
  }
  phone.GetHand().WaitUntil([&] { return shop.answers.size() >= answers.size(); }, kTimeoutWait);
  EXPECT_EQ(shop.answers, answers);
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());

  phone.Server().EndFaults();
  phone.Restart();
  shop.SignInAgain();
  phone.Wait(2);
  EXPECT_EQ(shop.Bought(), isPaid);
  EXPECT_EQ(shop.Others(), 0);

  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  EXPECT_EQ(shop.answers, answers + QStringList("bought"));
  EXPECT_EQ(shop.Bought(), isPaid + 1);
  EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
}

TEST(Purchase, IsDeliveredWhenTheServerRecovers) {
  Phone phone;
  Shop shop(phone);
  const auto coins = [] { return Me().score.coins; };
  const int before = coins();
  phone.Server().Break("POST /iap/purchase", Fault::HtmlError);
  shop.Buy();
  phone.Tap("PAY $").Wait(10).DoesNotSee("WARNING");
  EXPECT_EQ(shop.answers, QStringList("TimedOut"));
  // Each screen reloads the user's record, which must not cause additional retries.
  for (int i = 0; i < 10; ++i) phone.Tap("STORE").Wait(1).Tap("HOME").Wait(1);
  phone.Wait(60);
  const auto requests =
      std::ranges::count(phone.Server().Requests(), "/iap/purchase", &TestServer::Request::path);
  EXPECT_TRUE(requests == 3 || requests == 4) << requests;  // after 0, 15, 45 and 105 seconds
  phone.Server().EndFaults();
  phone.Until([&] { return coins() > before; }, "got the coins", 120);
  EXPECT_EQ(shop.Bought(), 1);
}

TEST(Purchase, IsNotRetriedInEveryFrameWithoutASession) {
  Phone phone;
  Shop shop(phone);
  shop.Buy();
  phone.Sees("PAY $");
  APIHandler::GetInstance()->WriteToken({});  // as when a guest's session has expired
  phone.Tap("PAY $").Wait(1);
  const QString orders = Files::Persistent() + "/orders.json";  // saved after each attempt
  ASSERT_TRUE(QFile::remove(orders));
  phone.Wait(5);
  EXPECT_FALSE(QFile::exists(orders));
}

TEST(Purchase, UpdatesTheBalanceEvenIfTheFirstRequestFails) {
  for (const bool signsOut : {false, true}) {
    Phone phone;
    Shop shop(phone);
    const int before = Me().score.coins;
    const auto requests = [&] {
      return std::ranges::count(phone.Server().Requests(), "/user/v4/user", &TestServer::Request::path);
    };
    phone.Server().BreakOnce("POST /iap/purchase", Fault::HtmlError);
    phone.Server().Break("GET /user/v4/user", signsOut ? Fault::Disconnect : Fault::Refuse);
    shop.Buy();
    phone.Tap("PAY $").Sees("has arrived").Tap("OK").Wait(1);
    if (!signsOut) phone.Sees("WARNING").Tap("OK").Wait(1);
    const auto first = requests();
    phone.Wait(100).DoesNotSee("WARNING");
    EXPECT_EQ(Me().score.coins, before);
    const auto retries = requests() - first;  // after 15 and 45 seconds; may include the first request
    EXPECT_TRUE(retries == 2 || retries == 3) << retries;
    phone.Server().EndFaults();
    if (signsOut) {
      SwitchToNewGuest(phone);
      phone.Wait(1);
      const auto last = requests();
      phone.Wait(300);
      EXPECT_EQ(requests(), last);
    } else {
      phone.Until([&] { return Me().score.coins > before; }, "got the coins", 60);
    }
  }
}

// If a purchase is delayed, the user must know that the payment went through, so that they don't pay again.
TEST(Purchase, UsersAreNotifiedOfDelays) {
  constexpr int kDisconnected = 0;
  for (const int status : {500, 429, 408, kDisconnected}) {
    Phone phone;
    Shop shop(phone);
    PurchaseWithMoney("pack", "5008", "zkl.pack.5008",
                      {GameManager::GetInstance(), [](bool, const QString&) {}});
    phone.Sees("PAY $");
    if (status == kDisconnected) {
      phone.Server().Break("/", Fault::Disconnect);
      phone.Tap("PAY $").Sees("CONNECTION ERROR").Back();
    } else {
      phone.Server().Break("POST /iap/purchase", Fault::Refuse, status);
      phone.Tap("PAY $");
    }
    phone.Sees("We got your payment").DoesNotSee("WARNING").Tap("OK").Wait(60);
    phone.DoesNotSee("has arrived").DoesNotSee("mention this order");
    phone.Server().EndFaults();
    phone.Until([&] { return phone.IsSeeing("has arrived"); }, "got the pack", 60);
    phone.Sees("Your purchase \"Legends\" has arrived. Find it in your album")
        .Picture("late")
        .Tap("OK")
        .Wait(20);
    phone.DoesNotSee("has arrived");
    EXPECT_EQ(shop.Bought(), 1);
  }
}

TEST(Purchase, ShowsTheOrderNumberIfDeliveryFailsPermanently) {
  Phone phone;
  Shop shop(phone);
  const auto reports = [&] {
    return phone.Server().WithDatabase([](Database& db) {
      return int(db.Number("select count(*) from purchase_report where order_id like 'ZKL.%'"));
    });
  };
  constexpr qint64 kDay = 86'400'000;  // in milliseconds
  phone.Server().Break("POST /iap/purchase", Fault::Refuse, 400);
  // The server may reject valid receipts for a while, so the app must not give up on the same day.
  for (int i = 0; i < 4; ++i) {
    shop.Buy();
    if (!i) phone.Tap("PAY $");
    phone.Tap("OK").Wait(2).DoesNotSee("mention this order");
  }
  EXPECT_EQ(reports(), 0);
  // An expired session or an outdated app doesn't mean that the receipt is invalid, so the app must not give
  // up on the purchase. The 400 is only the second day of rejections.
  for (const int status : {401, 426, 400}) {
    phone.Server().EndFaults();
    phone.Server().Break("POST /iap/purchase", Fault::Refuse, status);
    Clock::Advance(kDay);
    phone.Restart().Wait(10);
    EXPECT_EQ(reports(), 0) << status;
  }
  phone.Server().Break("PUT /iap-reserve", Fault::Disconnect);
  Clock::Advance(kDay);
  phone.Restart().Wait(10).DoesNotSee("mention this order");
  phone.Server().EndFaults();
  phone.Server().Break("POST /iap/purchase", Fault::Refuse, 400);
  phone.Restart().Sees("mention this order").Sees("ZKL.").Wait(1).Picture("refused");
  EXPECT_EQ(reports(), 1);
  phone.Restart().Sees("mention this order").Tap("OK").Wait(1);
  phone.Restart().Wait(10).DoesNotSee("mention this order");
  phone.Server().EndFaults();
  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  EXPECT_EQ(shop.Bought(), 1);
}

TEST(Purchase, IsDeliveredToTheBuyerEvenIfTheOrderFileIsLost) {
  Phone phone;
  Shop shop(phone);
  phone.Server().Break("POST /iap/purchase", Fault::Disconnect);
  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  SwitchToNewGuest(phone);
  ASSERT_TRUE(QFile::remove(Files::Persistent() + "/orders.json"));
  phone.Server().EndFaults();
  for (int i = 0; i < 4; ++i) phone.Restart().Wait(10);
  EXPECT_EQ(shop.Others(), 0);
  GameManager::GetInstance()->Logout();
  phone.PlayAsDemo().Wait(5);
  EXPECT_EQ(shop.Bought(), 1);
}

TEST(Purchase, NewProductsCanBeBoughtWithoutARestart) {
  Phone phone;
  Shop shop(phone);
  phone.Server().WithDatabase([](Database& db) {
    db.Run(
        "insert into product select 'zkl.new', item_id, 'New', price, product_type from product "
        "where app_bundle = 'zkl.pack.5008'");
  });
  shop.Buy("pack", "5008", "zkl.new");
  phone.Tap("PAY $").Wait(5);
  phone.Server().Break("GET /catalogue/v3/appBundle", Fault::Disconnect);
  shop.Buy("pack", "5008", "zkl.none");
  phone.Tap("OK").Wait(1);
  shop.Buy();  // the old catalog still works if the new one can't be loaded
  phone.Tap("PAY $").Wait(5);
  EXPECT_EQ(shop.answers,
            QStringList({"bought", "Your Purchase was cancelled. Please Try Again..", "bought"}));
}

// The VIP celebration doesn't appear in this test, because only the store's screens show it.
TEST(Purchase, ActivatesVIPStatusDespiteServerErrors) {
  const char *noError = "", *purchase = "POST /iap/purchase", *status = "GET /inventory/user_role";
  for (const char* failingCall : {noError, purchase, status}) {
    Phone phone;
    Shop shop(phone);
    const QString bundle = phone.Server().WithDatabase(
        [](Database& db) { return db.Text("select _id from bundle where no_of_vip_hours order by price"); });
    const VIPManager* vip = GameManager::GetInstance()->vipManager;
    if (*failingCall) phone.Server().Break(failingCall, Fault::HtmlError);
    shop.Buy("coins", bundle, "zkl.coins." + bundle);
    phone.Tap("PAY $").Wait(2);
    EXPECT_EQ(vip->isUserVIPEnabled, !*failingCall);
    phone.Server().EndFaults();
    phone.Until([&] { return vip->isUserVIPEnabled; }, "became a VIP");
    phone.DoesNotSee("LET'S PLAY");
  }
}

TEST(Purchase, RetryingAfterAFailedDeliveryDoesNotChargeAgain) {
  Phone phone;
  Shop shop(phone);
  phone.Server().BreakOnce("POST /iap/purchase", Fault::Refuse, 400);
  shop.Buy();
  phone.Sees("Handful $0.99").Wait(0.2).Picture("sheet").Tap("PAY $0.99").Tap("OK").Wait(1);
  shop.Buy();
  phone.Wait(5).DoesNotSee("PAY $");
  EXPECT_EQ(shop.answers, QStringList({"Failed", "bought"}));
  EXPECT_EQ(shop.Bought(), 1);
}

TEST(Purchase, IsDeliveredToTheAccountThatPaid) {
  Phone phone;
  Shop shop(phone);
  phone.Server().Break("POST /iap/purchase", Fault::Disconnect);
  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  SwitchToNewGuest(phone);
  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  phone.Server().EndFaults();
  phone.Wait(20);
  EXPECT_EQ(shop.Others(), 1);
  EXPECT_EQ(shop.Bought(), 0);
  GameManager::GetInstance()->Logout();
  phone.PlayAsDemo();
  phone.Wait(5);
  EXPECT_EQ(shop.Others(), 1);
  EXPECT_EQ(shop.Bought(), 1);
}

TEST(Purchase, IsTransferredWhenAGuestSignsIn) {
  Phone phone;
  Shop shop(phone);
  SwitchToNewGuest(phone);
  phone.Server().Break("POST /iap/purchase", Fault::Disconnect);
  shop.Buy("pack", "5008", "zkl.pack.5008");
  phone.Tap("PAY $").Wait(5);
  GameManager* game = GameManager::GetInstance();
  game->CreateOnboardingAlert();
  phone.Tap("SIGN UP").Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1);
  phone.SignIn("demo@example.com", "demo").Sees("SWITCH ACCOUNTS?").Tap("OK").Sees("HOME").Wait(2);
  int news = 0;
  game->OnNewCards.Listen({game, [&] { ++news; }});
  phone.Server().EndFaults();
  phone.Wait(20);
  EXPECT_EQ(shop.Bought(), 1);
  EXPECT_EQ(shop.Others(), 0);
  EXPECT_EQ(news, 1);
}

TEST(Purchase, ReloadsTheCatalogAfterAnError) {
  Phone phone;
  Shop shop(phone);
  phone.Server().Break("GET /catalogue/v3/appBundle", Fault::Disconnect);
  phone.Restart().Sees("ALBUM").Wait(2);
  GameManager* game = GameManager::GetInstance();
  QList<bool> results;
  for (int i = 0; i < 2; ++i)
    Purchase::Instance()->InitializeIAP({game, [&](bool success) { results << success; }});
  phone.Wait(2);
  EXPECT_EQ(results, QList<bool>({false, false}));
  phone.Server().EndFaults();
  shop.Buy();
  phone.Tap("PAY $").Wait(5);
  EXPECT_EQ(shop.answers, QStringList("bought"));
}

TEST(Purchase, ContestSeatsCanBeBoughtWithRealMoney) {
  Phone phone;
  Shop shop(phone);
  shop.Buy("contest", "gold-1", "zkl.contest.gold");
  phone.Tap("PAY $").Wait(5);
  EXPECT_EQ(shop.result, "Success");
}
