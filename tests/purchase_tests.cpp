#include "api/api_handler.h"
#include "api/models/user.h"
#include "api/purchase/purchase.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

constexpr auto kSilence = 61;  // seconds after which a request counts as unanswered

// A coin bundle, bought as a selling screen buys it.
class Shop {
 public:
  explicit Shop(Phone& phone) : phone_(phone) {
    phone_.PlayAsGuest();
    OpenStore();
    coins_ = Coins();
  }

  void OpenStore() {
    bool isOpen = false;
    GameManager::GetInstance()->InitializeIAP({&user_, [&](bool success) { isOpen = success; }});
    EXPECT_TRUE(phone_.GetHand().PassUntil([&] { return isOpen; }));
    APIHandler::GetInstance()->GetAllIAPItems({&user_, [this](bool, const std::vector<IAPBundle>& items) {
                                                 for (const IAPBundle& item : items)
                                                   if (item.product_type == "coins") bundle_ = item;
                                               }});
    phone_.Wait(1);
  }

  void Buy() {
    Purchase::Instance()->Sell("coins", bundle_.item_id, bundle_.app_bundle,
                               {&user_, [this](bool success, const QString&, const QString& error) {
                                  answers << (success ? "bought" : error);
                                }});
  }

  int Coins() {
    int coins = -1;
    APIHandler::GetInstance()->GetUserDetails(
        false, {&user_, [&](bool, const UserDetailsResponseModel& user, bool) { coins = user.score.coins; }});
    EXPECT_TRUE(phone_.GetHand().PassUntil([&] { return coins >= 0; }, 90));
    return coins;
  }
  int Gain() { return Coins() - coins_; }

  QStringList answers;

 private:
  Phone& phone_;
  QObject user_;
  IAPBundle bundle_;
  int coins_ = 0;
};

}  // namespace

TEST(Purchase, WhatIsPaidForArrivesOnceWhateverFallsSilent) {
  struct {
    const char* name;
    const char* call;  // that goes wrong, once
    Fault fault;
    const char* tap;  // on the store's sheet; none: it never opens
    QString answer;
    bool isPaid;
  } const cases[] = {
      {"all is well", "", Fault::Cut, "PAY $", "bought", true},
      {"cancelled", "", Fault::Cut, "CANCEL PAYMENT", "UserCancelled", false},
      {"declined", "", Fault::Cut, "CARD DECLINED", "PaymentDeclined", false},
      {"not reserved", "POST /iap-reserve", Fault::Refuse, nullptr, "Failed", false},
      {"reservation unanswered", "POST /iap-reserve", Fault::Hang, nullptr, "TimedOut", false},
      {"receipt never arrives", "POST /iap/purchase", Fault::Cut, "PAY $", "TimedOut", true},
      {"answer is lost", "POST /iap/purchase", Fault::Lost, "PAY $", "TimedOut", true},
      {"server breaks down", "POST /iap/purchase", Fault::Page, "PAY $", "TimedOut", true},
      {"server falls silent", "POST /iap/purchase", Fault::Hang, "PAY $", "TimedOut", true},
  };
  for (const auto& [name, call, fault, tap, answer, isPaid] : cases) {
    SCOPED_TRACE(name);
    Phone phone;
    Shop shop(phone);
    if (*call) phone.Server().BreakOnce(call, fault);
    shop.Buy();
    if (tap) phone.Tap(tap);
    phone.Wait(kSilence);
    EXPECT_EQ(shop.answers, QStringList(answer));

    // The next start delivers what is still owed, and later ones nothing more.
    phone.Server().Mend();
    phone.Restart().Sees("HOME").Wait(3);
    shop.OpenStore();
    phone.Wait(5);
    const int gain = shop.Gain();
    EXPECT_EQ(gain > 0, isPaid);
    phone.Restart().Sees("HOME").Wait(3);
    shop.OpenStore();
    phone.Wait(5);
    EXPECT_EQ(shop.Gain(), gain);
    EXPECT_EQ(shop.answers.size(), 1);
  }
}

TEST(Purchase, PayingAgainForWhatIsOwedDeliversItInstead) {
  Phone phone;
  Shop shop(phone);
  phone.Server().BreakOnce("POST /iap/purchase", Fault::Lost);
  shop.Buy();
  phone.Sees("PAY $").Wait(0.2).Picture("sheet").Tap("PAY $").Wait(kSilence);
  const int gain = shop.Gain();
  shop.Buy();
  phone.Wait(5).DoesNotSee("PAY $");
  EXPECT_EQ(shop.answers, QStringList({"TimedOut", "bought"}));
  EXPECT_EQ(shop.Gain(), gain);
}
