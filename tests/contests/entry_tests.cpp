#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/card.h"
#include "api/models/contest.h"
#include "api/server_clock.h"
#include "contests/contest_captain_selection.h"
#include "contests/contest_games_popup.h"
#include "contests/contest_reward_popup.h"
#include "contests/contest_team_creation.h"
#include "contests/contest_tutorial.h"
#include "contests/line_up.h"
#include "contests/multi_contest_manager.h"
#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/info_panel_popup.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"
#include "tests/test_user.h"

namespace {

// in milliseconds; advancing the clock by a day starts the games of all listed contests
constexpr qint64 kADay = 24 * 3600 * 1000;

// Returns the upcoming contest with this name from the server's list.
ContestData FindContest(Phone& phone, const QString& name) {
  ContestData found;
  const auto answered = [&](bool, EContestSubType, const MultiContestSchedulesData& list) {
    for (const ContestData& contest : list.contest_schedules)
      if (contest.name == name && contest.status == "SCHEDULED") found = contest;
  };
  APIHandler::GetInstance()->GetContestData(EContestType::ALL, EContestSubType::ALL, "2026-27", "",
                                            {qApp, answered});
  phone.Wait(1);
  EXPECT_EQ(found.name, name);
  return found;
}

// Builds a team from the user's cheapest cards, with the given number of positions filled.
CreateTeamBody MakeTeam(Phone& phone, const ContestData& contest, int places) {
  LineUp team(nullptr);
  team.Begin(contest.total_multiplier);
  for (int place = 0; place < places; ++place) {
    ContestFilterBody request;
    request.attributes.contest_id = contest.contest_id;
    request.attributes.team_position = teamPlaces[place].key;
    request.attributes.remaining_multiplier = team.Left();
    request.attributes.sortBy = 2;
    request.attributes.sortOrder = 1;
    const auto answered = [&](bool, const std::vector<Card>& cards) {
      const auto fits = [&](const Card& card) { return team.PlaceOfPlayer(card.player_global_id) < 0; };
      const auto card = std::ranges::find_if(cards, fits);
      if (card != cards.end()) team.Put(place, *card);
    };
    APIHandler::GetInstance()->GetAllEligibleCards(request, {qApp, answered});
    phone.Wait(1);
  }
  EXPECT_EQ(team.Count(), places);
  return team.Body(contest);
}

// A user on the captain screen of a contest. The member functions return what the server has recorded about
// the user.
class Entrant {
 public:
  Entrant(Phone& phone, const QString& name, int places = 4) : phone_(phone) {
    phone.PlayAsDemo();
    Preferences::Set("ContestTutorial", "true");
    phone.Tap("CONTESTS").Wait(2);
    for (const char* key : {"contest_tutorial_completed", "contest_team_tutorial_completed"})
      Preferences::Set(key, 1);
    phone.Server().WithDatabase(
        [](Database& db) { db.Run("update user set vip_until = 4000000000 where id = ?", {Me().user_id}); });
    contest = FindContest(phone, name);
    coins_ = Count("select coins from user where id = ?1");
    team = MakeTeam(phone, contest, places);
    ContestCaptainSelection::Open(team, contest);
    phone.Wait(1);
    captain = team.point_guard->player_name.toUpper();
  }

  // In `sql`, ?1 stands for the user's ID, and ?2 for the contest's ID.
  int Count(const char* sql) const { return phone_.Count(sql, {contest.contest_id}); }
  int Paid() const { return coins_ - Count("select coins from user where id = ?1"); }
  int Receipts() const { return Count("select count(*) from receipt where user = ?1"); }
  int Teams() const { return Count("select count(*) from contest_team where user = ?1 and contest = ?2"); }
  QString Seat() const {
    const int paid = Count("select coalesce(max(paid), -1) from seat where user = ?1 and contest = ?2");
    return paid < 0 ? "none" : paid ? "paid" : "held";
  }
  static bool IsChoosing() { return FindBelow<ContestCaptainSelection>(Stage::Get()->Canvas()); }

  ContestData contest;
  CreateTeamBody team;
  QString captain;

 private:
  Phone& phone_;
  int coins_ = 0;
};

// ---- Errors while entering a contest, and their expected results

struct Trouble {
  const char* name;
  const char* contest;
  const char* call;  // the call that fails once, or empty for none
  Fault fault;
  QStringList taps;  // labels of the buttons to tap after CONFIRM; "back" is the back key
  // Expected after `taps`: what the server has recorded, and whether the captain screen is still open.
  int coins, receipts, teams;
  const char* seat;
  bool isChoosing;
  QStringList again = {};  // buttons to tap in the second attempt, which must succeed
  double wait = 0;         // seconds before the second attempt

  friend void PrintTo(const Trouble& trouble, std::ostream* out) { *out << trouble.name; }
};

const char *kCoins = "Coin Clash", *kMoney = "Gold Court", *kFree = "Daily Tip-Off", *kSeats = "Velvet Court";
const char *kReserve = "PUT /contests/season/%1/reserve", *kPay = "PUT /contests/season/%1/coin-payment",
           *kReceipt = "PUT /contests/season/%1/iap", *kTeam = "POST /contests/team";
const QStringList kYes{"PROCEED"}, kBuy{"PROCEED", "PAY $"};

const Trouble kTroubles[] = {
    {"FreeWithoutFailure", kFree, "", Fault::Disconnect, kYes, 0, 0, 1, "none", false},
    {"FreeCanceled", kFree, "", Fault::Disconnect, {"CANCEL"}, 0, 0, 0, "none", true, kYes},
    {"FreeTeamRefused", kFree, kTeam, Fault::Refuse, {"PROCEED", "OK"}, 0, 0, 0, "none", true, kYes},
    {"FreeTeamRequestLost", kFree, kTeam, Fault::Disconnect, {"PROCEED", "RELOAD"}, 0, 0, 1, "none", false},
    {"FreeTeamReplyLost", kFree, kTeam, Fault::DropReply, {"PROCEED", "RELOAD"}, 0, 0, 1, "none", false},
    {"FreeTeamReplyLate", kFree, kTeam, Fault::Hang, {"PROCEED", "RELOAD"}, 0, 0, 1, "none", false},

    {"FreeSeatWithoutFailure", kSeats, "", Fault::Disconnect, kYes, 0, 0, 1, "none", false},
    {"FreeSeatTeamRefused", kSeats, kTeam, Fault::Refuse, {"PROCEED", "OK"}, 0, 0, 0, "paid", true},
    {"FreeSeatPaymentRequestLost",
     kSeats,
     kPay,
     Fault::Disconnect,
     {"PROCEED", "back"},
     0,
     0,
     0,
     "held",
     true,
     kYes},

    {"CoinsWithoutFailure", kCoins, "", Fault::Disconnect, kYes, 200, 0, 1, "none", false},
    {"CoinsCanceled", kCoins, "", Fault::Disconnect, {"CANCEL"}, 0, 0, 0, "none", true, kYes},
    {"CoinsAlertDismissed", kCoins, "", Fault::Disconnect, {"back"}, 0, 0, 0, "none", true, kYes},
    {"ReservationRefused", kCoins, kReserve, Fault::Refuse, {"PROCEED", "OK"}, 0, 0, 0, "none", false},
    {"ReservationRequestLost",
     kCoins,
     kReserve,
     Fault::Disconnect,
     {"PROCEED", "back"},
     0,
     0,
     0,
     "none",
     true,
     kYes},
    {"ReservationReplyLost",
     kCoins,
     kReserve,
     Fault::DropReply,
     {"PROCEED", "back"},
     0,
     0,
     0,
     "held",
     true,
     kYes},
    {"ReservationReplyLostThenRetried",
     kCoins,
     kReserve,
     Fault::DropReply,
     {"PROCEED", "RELOAD"},
     200,
     0,
     1,
     "none",
     false},
    {"CoinPaymentRefused", kCoins, kPay, Fault::Refuse, {"PROCEED", "OK"}, 0, 0, 0, "none", false},
    {"CoinPaymentRequestLost",
     kCoins,
     kPay,
     Fault::Disconnect,
     {"PROCEED", "back"},
     0,
     0,
     0,
     "held",
     true,
     kYes},
    {"CoinPaymentReplyLost", kCoins, kPay, Fault::DropReply, {"PROCEED", "back"}, 200, 0, 0, "paid", true},
    {"CoinPaymentReplyLostThenRetried",
     kCoins,
     kPay,
     Fault::DropReply,
     {"PROCEED", "RELOAD"},
     200,
     0,
     1,
     "none",
     false},
    {"TeamRefused", kCoins, kTeam, Fault::Refuse, {"PROCEED", "OK"}, 200, 0, 0, "paid", true},
    {"TeamRequestLost", kCoins, kTeam, Fault::Disconnect, {"PROCEED", "back"}, 200, 0, 0, "paid", true},
    {"TeamReplyLost", kCoins, kTeam, Fault::DropReply, {"PROCEED", "back"}, 200, 0, 1, "none", true},
    {"TeamReplyLostThenRetried",
     kCoins,
     kTeam,
     Fault::DropReply,
     {"PROCEED", "RELOAD"},
     200,
     0,
     1,
     "none",
     false},

    {"MoneyWithoutFailure", kMoney, "", Fault::Disconnect, kBuy, 0, 1, 1, "none", false},
    {"MoneyCanceled",
     kMoney,
     "",
     Fault::Disconnect,
     {"PROCEED", "CANCEL PAYMENT", "OK"},
     0,
     0,
     0,
     "none",
     false},
    {"CreditCardDeclined",
     kMoney,
     "",
     Fault::Disconnect,
     {"PROCEED", "CARD DECLINED", "OK"},
     0,
     0,
     0,
     "held",
     true,
     kBuy},
    {"PurchaseRefused",
     kMoney,
     "POST /iap-reserve",
     Fault::Refuse,
     {"PROCEED", "OK"},
     0,
     0,
     0,
     "held",
     true,
     kBuy},
    {"PurchaseRequestLost",
     kMoney,
     "POST /iap-reserve",
     Fault::Disconnect,
     {"PROCEED", "RELOAD", "PAY $"},
     0,
     1,
     1,
     "none",
     false},
    {"ReceiptRequestLost",
     kMoney,
     kReceipt,
     Fault::Disconnect,
     {"PROCEED", "PAY $", "OK"},
     0,
     0,
     0,
     "held",
     true},
    {"ReceiptReplyLost",
     kMoney,
     kReceipt,
     Fault::DropReply,
     {"PROCEED", "PAY $", "OK"},
     0,
     1,
     0,
     "paid",
     true},
    {"ReceiptDeliveredLater",
     kMoney,
     kReceipt,
     Fault::Disconnect,
     {"PROCEED", "PAY $", "OK"},
     0,
     0,
     0,
     "held",
     true,
     {},
     60},
    {"MoneyTeamRefused", kMoney, kTeam, Fault::Refuse, {"PROCEED", "PAY $", "OK"}, 0, 1, 0, "paid", true},
};

class EnteringAContest : public testing::TestWithParam<Trouble> {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Each, EnteringAContest, testing::ValuesIn(kTroubles),
                         [](const auto& trouble) { return trouble.param.name; });

TEST_P(EnteringAContest, RecoversFromErrorsWithoutChargingTwice) {
  const Trouble& trouble = GetParam();
  Phone phone;
  Entrant entrant(phone, trouble.contest);
  const auto confirm = [&](const QStringList& taps) {
    phone.Tap("CONFIRM").Wait(1);
    for (const QString& tap : taps) {
      tap == "back" ? phone.Back() : phone.Tap(tap);
      phone.Wait(1);
    }
    phone.Server().EndFaults();  // a request that was held back is processed now, after its retry
    phone.Wait(1);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
  };
  phone.Tap(entrant.captain).Wait(1);
  if (*trouble.call)
    phone.Server().BreakOnce(QString(trouble.call).replace("%1", entrant.contest.season_id), trouble.fault,
                             400);
  confirm(trouble.taps);
  EXPECT_EQ(entrant.Paid(), trouble.coins);
  EXPECT_EQ(entrant.Receipts(), trouble.receipts);
  EXPECT_EQ(entrant.Teams(), trouble.teams);
  EXPECT_EQ(entrant.Seat(), trouble.seat);
  EXPECT_EQ(entrant.IsChoosing(), trouble.isChoosing);
  if (!trouble.isChoosing) return;

  phone.Wait(trouble.wait);
  if (trouble.wait) phone.Sees("Your spot is reserved").Tap("OK").Wait(1);
  confirm(trouble.again);
  EXPECT_EQ(entrant.Teams(), 1);
  EXPECT_EQ(entrant.Seat(), "none");
  EXPECT_EQ(entrant.Paid(), entrant.contest.coin_price);
  EXPECT_EQ(entrant.Receipts(), entrant.contest.entry_mode == "INAPP");
  EXPECT_FALSE(entrant.IsChoosing());
}

TEST(ContestEntry, ASecondTeamIsNotMistakenForARetryOfTheFirst) {
  Phone phone;
  Entrant entrant(phone, kCoins);
  phone.Server().BreakOnce(kTeam, Fault::DropReply);
  phone.Tap(entrant.captain)
      .Wait(1)
      .Tap("CONFIRM")
      .Tap("PROCEED")
      .Sees("RELOAD")
      .Back()
      .Wait(1)
      .Back()
      .Wait(1);
  const CreateTeamBody second = MakeTeam(phone, entrant.contest, 4);
  ContestCaptainSelection::Open(second, entrant.contest);
  phone.Wait(1).Tap(second.point_guard->player_name.toUpper()).Wait(1).Tap("CONFIRM").Sees("JOIN CONTEST");
  phone.Tap("PROCEED").Sees("YOUR TEAM IS LOCKED");
  EXPECT_EQ(entrant.Teams(), 2);
  EXPECT_EQ(entrant.Paid(), 400);
}

// If the app is closed after the payment, the contest is listed under MY CONTESTS, and the team is still
// there.
TEST(ContestEntry, PaidSeatsCanBeUsedAfterARestart) {
  struct Interruption {
    const char *contest, *call;
    Fault fault;
  };
  for (const auto& [name, call, fault] : {Interruption{kCoins, kReserve, Fault::DropReply},
                                          {kCoins, kPay, Fault::DropReply},
                                          {kCoins, kTeam, Fault::Disconnect},
                                          {kMoney, kReceipt, Fault::DropReply},
                                          {kMoney, kTeam, Fault::Disconnect}}) {
    SCOPED_TRACE(call);
    Phone phone;
    Entrant entrant(phone, name, 6);
    const bool isPaid = call != kReserve, isForMoney = name == kMoney;
    phone.Server().Break(QString(call).replace("%1", entrant.contest.season_id), fault);
    phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM").Tap("PROCEED");
    if (isForMoney) phone.Tap("PAY $");
    phone.Wait(1).Quit().Server().EndFaults();
    // In the meantime, the contest fills up, one card is sold, and another one is locked.
    phone.Server().WithDatabase([&](Database& db) {
      db.Run("update copy set user = 0 where card_meta_id = ?", {entrant.team.center->card_meta_id});
      db.Run("update copy set locked_under = 'trade' where card_meta_id = ?",
             {entrant.team.guard->card_meta_id});
      for (int seat = 0; seat < 24; ++seat)
        db.Run("insert into contest_team (contest, user, number, cards, ends) values (?, 0, 1, '{}', 4e9)",
               {entrant.contest.contest_id});
    });
    phone.Start().Sees("HOME").Wait(2);
    if (call == kReceipt) phone.Sees("Your spot is reserved").Tap("OK");
    phone.Tap("CONTESTS").Wait(2);
    phone.Tap("MY CONTESTS").Wait(1).Picture("contests-paid");
    EXPECT_EQ(phone.IsSeeing("CONFIRM TEAM"), isPaid);
    if (!isPaid) continue;
    // The cards are restored even if the connection is briefly lost.
    phone.Server().Break("POST /contest-cards", Fault::Disconnect);
    phone.Tap("CONFIRM TEAM").Sees("0/9").Wait(1).Server().EndFaults();
    phone.Sees("4/9")
        .Picture("contests-restored")
        .Tap("next")
        .Wait(1)
        .Tap(entrant.captain)
        .Wait(1)
        .Tap("CONFIRM");
    phone.Sees("YOUR TEAM IS LOCKED").Tap("OK").Wait(1).Sees("TEAM 1").Back().Wait(1);
    phone.Sees("JOINED").DoesNotSee("CONFIRM TEAM");
    EXPECT_EQ(entrant.Teams(), 1);
    EXPECT_EQ(entrant.Paid(), isForMoney ? 0 : 200);
    EXPECT_EQ(entrant.Receipts(), isForMoney);
  }
}

TEST(ContestEntry, PaidSeatsBelongToTheAccountAndNotToTheDevice) {
  Phone phone;
  Entrant entrant(phone, kCoins);
  phone.Server().Break(kTeam, Fault::Disconnect);
  phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM").Tap("PROCEED").Sees("RELOAD").Server().EndFaults();
  const auto openContests = [&] { phone.Tap("CONTESTS").Wait(2).Tap("MY CONTESTS").Wait(1); };
  phone.Restart().Sees("HOME").Wait(2);
  const auto& coins = Me().score.coins;
  GameManager::GetInstance()->Logout();
  const TestUser falcon(phone.Server(), "BoldFalcon");
  phone.Server().WithDatabase(
      [&](Database& db) { db.Run("update user set level = 2 where id = ?", {falcon.id}); });
  phone.PlayAs("BoldFalcon");
  openContests();
  phone.DoesNotSee("CONFIRM TEAM");

  phone.Take("another").PlayAsDemo();
  Preferences::Set("ContestTutorial", "true");
  for (const char* key : {"contest_tutorial_completed", "contest_team_tutorial_completed"})
    Preferences::Set(key, 1);
  phone.Server().WithDatabase([&](Database& db) { db.Run("update user set coins = 0", {}); });
  openContests();
  phone.Tap("CONFIRM TEAM").Sees("0/9").Wait(1);
  ContestData contest = entrant.contest;
  contest.paid_seat = true;
  ContestCaptainSelection::Open(entrant.team, contest);
  phone.Wait(1).Tap(entrant.captain).Wait(1).Tap("CONFIRM").Sees("YOUR TEAM IS LOCKED").Tap("OK").Wait(1);
  EXPECT_EQ(entrant.Teams(), 1);

  // The seat has been used, but the list is outdated. The user must confirm another payment.
  phone.Server().WithDatabase([&](Database& db) { db.Run("update user set coins = 500", {}); });
  GameManager::GetInstance()->OnNewCards();
  phone.Wait(1);
  EXPECT_EQ(coins, 500);
  ContestCaptainSelection::Open(MakeTeam(phone, contest, 4), contest);
  phone.Wait(1).Tap("PG").Wait(1).Tap("CONFIRM").Sees("BY SPENDING 200 COINS").Tap("CANCEL").Wait(1);
  EXPECT_EQ(entrant.Count("select coins from user where id = ?1"), 500);

  // A late payment arrives for another team in the same contest.
  MultiContestManager::ReturnTo(MultiContestManager::MyContests);
  phone.Sees("JOINED").Server().WithDatabase([&](Database& db) {
    db.Run("replace into seat values (?, ?, 4e9, 1)", {contest.contest_id, Me().user_id});
  });
  GameManager::GetInstance()->OnNewCards();
  phone.Sees("CONFIRM TEAM").DoesNotSee("JOINED").Tap("COIN CLASH").Sees("TEAM 1").Back().Wait(1);
  phone.Tap("CONFIRM TEAM").Sees("0/9");
}

TEST(ContestEntry, PaymentsThatArriveTooLateAreRefunded) {
  for (const Fault fault : {Fault::Disconnect, Fault::DropReply}) {
    Phone phone;
    Entrant entrant(phone, kMoney);
    phone.Server().BreakOnce(QString(kReceipt).arg(entrant.contest.season_id), fault);
    phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM").Tap("PROCEED").Tap("PAY $").Tap("OK");
    phone.Server().Advance(entrant.contest.freez_time - phone.Server().Now());
    phone.Wait(16).Sees("1000 coins").DoesNotSee("seat is reserved").Picture("contests-came-back");
    EXPECT_EQ(entrant.Paid(), -1000);
    EXPECT_EQ(
        entrant.Count("select count(*) from note where user = ?1 and message like '%Gold Court%1000 coins%'"),
        1);
  }
}

TEST(ContestEntry, UsersCanBuyCoinsIfTheyHaveTooFew) {
  Phone phone;
  Entrant entrant(phone, kCoins);
  phone.Tap(entrant.captain).Wait(1);
  const auto confirmWith = [&](int coins) {
    phone.Server().WithDatabase([&](Database& db) {
      db.Run("update user set coins = ? where id = ?", {coins, Me().user_id});
    });
    GameManager::GetInstance()->OnNewCards();
    phone.Wait(1).Sees(QString::number(coins)).Tap("CONFIRM");
  };
  confirmWith(200);
  phone.Sees("JOIN CONTEST").Tap("CANCEL").Wait(1);
  confirmWith(199);
  phone.Sees("BUY COINS").DoesNotSee("JOIN CONTEST");
  phone.Back()
      .Wait(1)
      .Tap("CONFIRM")
      .Tap("$0.99")
      .Tap("BUY")
      .Tap("PAY $")
      .Wait(3)
      .Picture("contests-coins")
      .Back()
      .Wait(1);
  const int before = entrant.Paid();
  phone.Tap("CONFIRM").Tap("PROCEED").Wait(2).Sees("YOUR TEAM IS LOCKED");
  EXPECT_EQ(entrant.Paid() - before, 200);
  EXPECT_EQ(entrant.Teams(), 1);
  EXPECT_EQ(Me().score.coins, entrant.Count("select coins from user where id = ?1"));
}

TEST(ContestEntry, CompletesEvenIfTheUserLeavesTheScreen) {
  Phone phone;
  Entrant entrant(phone, kCoins);
  phone.Server().Break(QString(kPay).replace("%1", entrant.contest.season_id), Fault::Hang);
  phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM").Tap("PROCEED").Wait(1);
  SceneController::Get()->SwitchScene(SceneType::SocialScene);
  phone.Wait(3).Server().EndFaults();
  phone.Wait(2).Sees("YOUR TEAM IS LOCKED").Tap("OK").Wait(1);
  EXPECT_EQ(entrant.Teams(), 1);
  EXPECT_EQ(entrant.Paid(), 200);
  EXPECT_EQ(UIManager::Instance()->GetCurrentScreenID(), ScreenId::Social);
}

// The user sees a single alert, even if both the app and the server notice that the games have begun.
TEST(ContestEntry, ShowsASingleAlertIfTheGamesHaveBegun) {
  for (const char* contest : {kFree, kCoins}) {
    Phone phone;
    Entrant entrant(phone, contest);
    phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM");
    phone.Sees(contest == kFree ? "JOIN THE FREE CONTEST" : "BY SPENDING 200 COINS").Server().Advance(kADay);
    phone.Tap("PROCEED").Wait(2).Sees("TEAM SELECTION IS OVER").Tap("OK").Wait(3);
    EXPECT_EQ(UIManager::Instance()->alertViewController->GetAlertQueueCount(), 0);
    EXPECT_FALSE(entrant.IsChoosing());
    EXPECT_EQ(entrant.Paid(), 0);
  }
}

// Changing the captain of a saved team must not charge the entry fee again, even if the request fails.
TEST(ContestEntry, ChangingTheCaptainOfASavedTeamIsFree) {
  struct Change {
    const char* name;
    Fault fault;
    QStringList taps;
    bool isOver = false;
  };
  for (const Change& change : {Change{"refused", Fault::Refuse, {"OK", "CONFIRM"}},
                               Change{"request lost", Fault::Disconnect, {"RELOAD"}},
                               Change{"reply lost", Fault::DropReply, {"RELOAD"}},
                               Change{"reply arrives too late", Fault::Hang, {"RELOAD"}},
                               Change{"alert dismissed", Fault::DropReply, {"back", "CONFIRM"}},
                               Change{"too late", Fault::DropReply, {}, true}}) {
    SCOPED_TRACE(change.name);
    Phone phone;
    Entrant entrant(phone, kCoins);
    phone.Tap(entrant.captain).Wait(1).Tap("CONFIRM").Tap("PROCEED").Wait(2).Tap("OK").Wait(1);
    int id = entrant.Count("select id from contest_team where user = ?1 and contest = ?2");
    entrant.team.team_id = QString::number(id);
    ContestCaptainSelection::Open(entrant.team, entrant.contest);
    phone.Wait(1).Tap(entrant.team.shooting_guard->player_name.toUpper()).Wait(1);
    if (change.isOver)
      phone.Server().Advance(kADay);
    else
      phone.Server().BreakOnce("PUT /contests/team", change.fault, 400);
    phone.Tap("CONFIRM").Wait(1).DoesNotSee("JOIN CONTEST");
    for (const QString& tap : change.taps) (tap == "back" ? phone.Back() : phone.Tap(tap)).Wait(1);
    phone.Wait(1).Sees(change.isOver ? "TEAM SELECTION IS OVER" : "YOUR TEAM IS UPDATED").Tap("OK").Wait(1);
    EXPECT_FALSE(entrant.IsChoosing());
    EXPECT_EQ(
        entrant.Count("select captain = 'shooting_guard' from contest_team where user = ?1 and contest = ?2"),
        !change.isOver);
    EXPECT_EQ(entrant.Teams(), 1);
    // if the contest is over, a prize may have changed the balance
    EXPECT_TRUE(change.isOver || entrant.Paid() == 200);
  }
}

// ---- End-to-end tests that use only taps

namespace {

// Fills each position with the first card allowed there.
void FillPlaces(Phone& phone, int places) {
  auto* view = FindBelow<ContestTeamCreation>(Stage::Get()->Canvas());
  ASSERT_TRUE(view);
  const auto* team = view->property("lineUp").value<LineUp*>();
  for (int place = 0; place < places; ++place) {
    if (place) phone.Tap(teamPlaces[place].name).Wait(1.5);
    for (int card = 1; card < 8 && !team->At(place); ++card) {
      const TableViewCell* cell = view->haveCardsTableView->list->tableView->CellAt(card);
      if (cell) phone.Tap(cell->objectName()).Wait(1);
      if (phone.IsSeeing("INFORMATION")) phone.Tap("OK").Wait(1);
    }
  }
  EXPECT_EQ(team->Count(), places);
}

constexpr char kTeamsOf[] = "select count(*) from contest_team where user = ? and not settled";

}  // namespace

TEST(ContestJourney, UsersCanEnterTwoTeamsInTheSameContest) {
  Phone phone;
  phone.PlayAsDemo().Tap("CONTESTS").Wait(3).Tap("OK").Wait(1);
  const int coins = Me().score.coins;
  phone.ScrollTo("COIN CLASH")
      .Tap("200", "COIN CLASH")
      .Wait(2)
      .Tap("NEXT")
      .Wait(1)
      .Tap("NEXT")
      .Wait(1)
      .Tap("GOT IT")
      .Wait(1);
  FillPlaces(phone, 4);
  phone.Tap("next").Wait(1).Tap("GOT IT").Wait(1).Picture("contests-choose");
  // After going back to the team builder, the captain must be chosen again.
  phone.Tap("PG").Wait(1).Back().Wait(1).Sees("4/9").Tap("next").Wait(1).Tap("CONFIRM").Wait(1);
  phone.DoesNotSee("JOIN CONTEST").Tap("HOME").Sees("WANT TO EXIT").Tap("NO").Wait(1);
  phone.Tap("PG").Wait(1).Tap("CONFIRM").Tap("PROCEED").Wait(2).Picture("contests-locked");
  phone.Tap("OK").Wait(2).Sees("TEAM 1").Picture("contests-joined");
  phone.Tap("GOT IT").Wait(1);
  EXPECT_EQ(Me().score.coins, coins - 200);

  phone.Tap("CREATE TEAM").Wait(2);
  FillPlaces(phone, 4);
  phone.Tap("next").Wait(1).Tap("SG").Wait(1).Tap("CONFIRM").Tap("PROCEED").Wait(2).Tap("OK").Wait(2);
  phone.Sees("TEAM 2").Picture("contests-two-teams");
  EXPECT_EQ(Me().score.coins, coins - 400);
  EXPECT_EQ(phone.Count(kTeamsOf), 2);

  phone.Tap("TEAM 1").Wait(2).Tap("EDIT TEAM").Wait(2).Sees("4/9").Tap("next").Wait(1).Tap("PF").Wait(1);
  phone.Tap("CONFIRM").Wait(2).Sees("YOUR TEAM IS UPDATED").Tap("OK").Wait(2).Sees("TEAM 2");
  EXPECT_EQ(Me().score.coins, coins - 400);
  EXPECT_EQ(phone.Count(kTeamsOf), 2);
}

// The user sees a single alert, whether the app or the server notices first that the games have begun.
TEST(ContestJourney, ShowsASingleAlertWhenTheGamesBegin) {
  const auto begin = [](Phone& phone) {
    phone.Server().Advance(kADay);
    ServerClock::Set(phone.Server().Now());
    phone.Wait(2);
  };
  const std::function<void(Phone&)> situations[] = {
      begin,
      [&](Phone& phone) {
        phone.Tap("CONFIRM").Sees("PROCEED");
        begin(phone);
        phone.Tap("PROCEED");
      },
      [](Phone& phone) {  // the app's clock is behind the server's
        phone.Tap("CONFIRM").Sees("PROCEED").Server().Advance(kADay);
        phone.Tap("PROCEED");
      }};
  for (const auto& situation : situations) {
    Phone phone;
    phone.PlayAsDemo()
        .Tap("CONTESTS")
        .Wait(3)
        .Tap("OK")
        .ScrollTo("COIN CLASH")
        .Tap("200", "COIN CLASH")
        .Wait(2)
        .Tap("SKIP")
        .Wait(1);
    FillPlaces(phone, 4);
    phone.Tap("next").Wait(1).Tap("PG").Wait(1);
    situation(phone);
    phone.Wait(1).Sees("IS OVER").Tap("OK").Wait(3).Sees("FAST BREAK").DoesNotSee("IS OVER");
    EXPECT_EQ(phone.Count(kTeamsOf), 0);
  }
}

TEST(ContestJourney, DeclinedPaymentsCanBeRetried) {
  Phone phone;
  phone.PlayAsDemo().Tap("CONTESTS").Wait(3).Tap("OK").Wait(1).ScrollTo("$0.99").Tap("$0.99").Wait(2);
  phone.Tap("SKIP").Wait(1);
  FillPlaces(phone, 4);
  phone.Tap("next").Wait(1).Tap("PG").Wait(1).Tap("CONFIRM").Sees("BY SPENDING $0.99").Tap("PROCEED");
  phone.Tap("CARD DECLINED").Tap("OK").Wait(1).Tap("CONFIRM").Tap("PROCEED").Tap("PAY $").Wait(2).Tap("OK");
  phone.Wait(2).Sees("TEAM 1").Sees("GOLD COURT");
  EXPECT_EQ(phone.Count("select count(*) from receipt where user = ?"), 1);
}

TEST(ContestPopUps, ShowTheContestsPrizesAndGames) {
  Phone phone;
  phone.PlayAsDemo();
  ContestData contest = FindContest(phone, "Coin Clash");
  ContestRewardPopup::Open(contest);
  phone.Wait(1)
      .Sees("COIN CLASH")
      .Sees("800 COINS 1 RIM ROYALTY")
      .Sees("400 COINS")
      .Sees("200 COINS")
      .Picture("contests-prizes");
  phone.Back().Wait(1).DoesNotSee("400 COINS");

  const auto prize = [](const char* type, int count) {
    ContestReward reward;
    reward.type = type;
    reward.count = count;
    return reward;
  };
  contest.name = "The <color=red>Longest</color> Name of Any Contest in This League";
  contest.c_rewards = {{1, 1, {prize("vip", 24), prize("boxes", 7), prize("coins", 25000)}},
                       {2, 2, {prize("vip", 1)}},
                       {3, 3, {prize("coins", 1)}},
                       {4, 100, {prize("xp", 50)}}};
  ContestRewardPopup::Open(contest);
  phone.Wait(1).Sees("VIP - 24 HOURS 25000 COINS").Sees("VIP - 1 HOUR").Sees("1 COIN");
  phone.Sees("4-100 50 XP").Picture("contests-prizes-long").Tap("close").Wait(1);

  // The first game is over, and the second one is live. The third one begins in 90 minutes, the last one in
  // 50 hours.
  const qint64 now = phone.Server().Now();
  contest.c_games.resize(4);
  contest.c_games[0].game_status = "closed";
  contest.c_games[0].home_team_points = contest.c_games[0].away_team_points = 100;
  contest.c_games[1].game_status = "inprogress";
  contest.c_games[1].home_team_points = 101;
  contest.c_games[1].away_team_points = 99;
  contest.c_games[1].home_team_name = "Otters";
  contest.c_games[1].away_team_name = "Anvils";
  contest.c_games[2].game_status = contest.c_games[3].game_status = "scheduled";
  contest.c_games[2].match_date = now + 90 * 60 * 1000;
  contest.c_games[3].match_date = now + 50 * 3600 * 1000;
  ContestGamesPopup::Open(contest);
  phone.Wait(1)
      .Sees("100 : 100")
      .Sees("Otters 101 : 99 Anvils")
      .Sees("01:29:5")
      .Sees("2 DAYS")
      .Picture("contests-games");
  phone.Back().Wait(1).DoesNotSee("2 DAYS");

  bool isClosed = false;
  InfoPanelPopup::Open(QString("Nine places, and a budget for the cards in them. ").repeated(12),
                       {qApp, [&] { isClosed = true; }});
  phone.Wait(1).Sees("Nine places").Picture("contests-info").Back().Wait(1).DoesNotSee("Nine places");
  EXPECT_TRUE(isClosed);
}

TEST(ContestPopUps, CompletedTutorialsAreNotShownAgain) {
  Phone phone;
  phone.PlayAsDemo();
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  const auto control = [&](double y) {
    auto* item = new QQuickItem(canvas);
    item->setPosition({200, y});
    item->setSize({600, 200});
    return item;
  };
  QQuickItem *budget = control(200), *places = control(1100), *next = control(2300);
  const auto teach = [&] { ContestTutorial::ShowBuilder(25, budget, places, next); };
  teach();
  phone.Wait(1)
      .Sees("within the multiplier value: 25")
      .Picture("contests-tutorial-1")
      .Back()
      .Wait(1)
      .Tap("NEXT");
  phone.Wait(1).Sees("Scroll between positions").Picture("contests-tutorial-2").Tap("NEXT").Wait(1);
  phone.Sees("Select minimum of 4 cards").Picture("contests-tutorial-3").Tap("GOT IT").Wait(1);
  phone.DoesNotSee("GOT IT");
  // The tutorial isn't completed until the user has also seen the step about choosing a captain, so it is
  // shown again.
  teach();
  phone.Wait(1).Sees("NEXT");
  DestroyNow(budget);
  phone.Wait(1).DoesNotSee("NEXT");
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).Sees("Select your captain").Tap("GOT IT").Wait(1);
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).DoesNotSee("GOT IT");
  // The tutorial about creating several teams is shown once, and can't be skipped.
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).Sees("by creating multiple teams").DoesNotSee("SKIP").Tap("GOT IT").Wait(1);
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).DoesNotSee("GOT IT");
  for (const char* key : {"contest_tutorial_completed", "contest_team_tutorial_completed"})
    Preferences::Delete(key);
  ContestTutorial::ShowCaptain(places);
  phone.Wait(1).Tap("SKIP").Wait(1);
  ContestTutorial::ShowTeams(next);
  phone.Wait(1).DoesNotSee("GOT IT");
}

TEST(ContestCaptain, OnlyOnePlayerCanBeChosen) {
  Phone phone;
  Entrant entrant(phone, "Coin Clash", 9);
  for (const char* key : {"contest_tutorial_completed", "contest_team_tutorial_completed"})
    Preferences::Delete(key);
  phone.Back().Wait(1);
  // The players are listed by position: first the guards, then FLEX2, then the forward.
  CreateTeamBody few = entrant.team;
  for (auto place : {&CreateTeamBody::shooting_guard, &CreateTeamBody::small_forward, &CreateTeamBody::flex1,
                     &CreateTeamBody::power_forward, &CreateTeamBody::center})
    (few.*place).reset();
  Preferences::Set("contest_tutorial_completed", 1);
  ContestCaptainSelection::Open(few, entrant.contest);
  phone.Wait(1).Sees("FLEX/" + few.flex2->player_position);
  const QStringList texts = phone.GetHand().Texts();
  qsizetype last = 0;
  for (const auto& player : {few.point_guard, few.guard, few.flex2, few.forward}) {
    const qsizetype row = texts.indexOf(player->player_name.toUpper());
    EXPECT_GT(row, last) << player->player_name.toStdString();
    last = row;
  }
  phone.Back().Wait(1);
  Preferences::Delete("contest_tutorial_completed");

  entrant.team.guard->multiplier = 7;
  entrant.team.small_forward->player_name = "Maximilian-Alexander Featherstonehaugh the Second";
  ContestCaptainSelection::Open(entrant.team, entrant.contest);
  phone.Wait(1).Sees("SELECT YOUR CAPTAIN").Picture("contests-captain-tutorial").Tap("GOT IT").Wait(1);
  phone.Picture("contests-captain-none");
  const QString other = entrant.team.guard->player_name.toUpper();
  // A team without a captain can't be confirmed.
  phone.Tap("CONFIRM").Wait(1).DoesNotSee("JOIN CONTEST");
  phone.Tap(entrant.captain).Wait(1).Tap(other).Wait(1).Picture("contests-captain");
  const auto* view = FindBelow<ContestCaptainSelection>(Stage::Get()->Canvas());
  QStringList captains;
  for (QQuickItem* row : view->content->childItems())
    if (row->property("isCaptain").toBool()) captains << row->property("playerNameText").toString();
  EXPECT_EQ(captains, QStringList(other));
  phone.Sees(other + " 7x");
  Stage::Get()->Window()->resize(QSize(1400, 788));
  phone.Wait(1).Picture("contests-captain-wide");
  phone.Tap("CONFIRM").Wait(1).Sees("BY SPENDING 200 COINS").Tap("PROCEED").Wait(2);
  EXPECT_EQ(entrant.Count("select captain = 'guard' from contest_team where user = ?1 and contest = ?2"), 1);
}
