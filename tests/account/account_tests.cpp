#include "account/service_sign_in.h"
#include "account/sign_up_screen.h"
#include "api/app_config.h"
#include "api/file_encryptor.h"
#include "api/me.h"
#include "engine/files.h"
#include "engine/web.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "tests/shopper.h"

namespace {

// Simulates a browser that opens a service's sign-in page, and a user who taps `link` there.
class Browser {
 public:
  explicit Browser(const char* link) {
    ServiceSignIn::openInBrowser = [link](const QUrl& page) {
      Web::Send({.url = QString::fromLatin1(page.toEncoded())}, [link](const WebReply& reply) {
        const QString text = QString::fromUtf8(reply.body);
        const QString url = text.section(QString("id=\"%1\" href=\"").arg(link), 1).section('"', 0, 0);
        EXPECT_FALSE(url.isEmpty()) << reply.body.constData();
        Web::Send({.url = QString(url).replace("&amp;", "&")}, [](const WebReply&) {});
      });
      return true;
    };
  }
};

// Plays as a guest who has finished the tutorial, and opens the sign-up form.
void OpenSignUpForm(Phone& phone) {
  phone.PlayAsGuest();
  GameManager* game = GameManager::GetInstance();
  game->OnBoardingLastStep(9);
  phone.Wait(2);
  // reloading the user record must not reset the sign-up bonus
  game->dataHandler->GetUpdatedUserDetails(false);
  phone.Wait(1);
  game->CreateOnboardingAlert();
  phone.Sees("1000 TOLM COINS").Tap("SIGN UP").Sees("Re-enter password").Wait(3);
}

void FillSignUpForm(Phone& phone) {
  phone.Type("First name", "Joan").Type("Last name", "Webb").Type("Email", "joan@example.com");
  phone.Type("Password", "secret7").Type("Re-enter password", "secret7").Tap("SIGN UP");
}

void ExpectOnlyPasswordsMasked() {
  const auto fields = FindBelow<SignInPanel>(Stage::Get()->Canvas())->findChildren<InputField*>();
  EXPECT_GE(fields.size(), 4);
  for (const InputField* field : fields)
    EXPECT_EQ(field->IsMasked(), field->Placeholder().contains("password", Qt::CaseInsensitive))
        << field->Placeholder().toStdString();
}

void ChooseNameAndAvatar(Phone& phone, const char* name) {
  phone.Type("Nickname", name).Tap("avatar").Wait(2);
  phone.Tap("avatar_3.png").Picture("faces").Press(Qt::Key_Return).Wait(1).Tap("SAVE");
}

}  // namespace

// The next onboarding step depends only on the session and the user's record.
TEST(Account, OnboardingResumesWhereTheUserLeftOff) {
  using enum NextStep;
  const struct {
    const char* who;
    int onBoarding, steps;
    const char *name, *team, *source, *guestId;
    NextStep next;
  } cases[] = {
      {"a guest without a team", 0, 0, "Fox1", "", "Guest", "g", Team},
      {"a guest in the home tour", 0, 1, "Fox1", "COMETS", "Guest", "g", SignUp},
      {"a guest who plays", 1, 9, "Fox1", "COMETS", "Guest", "g", SignUp},
      {"a guest who has signed up on another device", 1, 9, "Joan", "COMETS", "Email", "g", Home},
      {"a guest who has just signed up", 1, 9, "Fox1", "COMETS", "Guest", "", Name},
      {"a member", 1, 9, "Joan", "COMETS", "Email", "", Home},
      {"a member in the home tour", 0, 3, "Joan", "COMETS", "Social", "", Home},
      {"a member without a name", 1, 9, "", "COMETS", "Email", "", Name},
      {"a new member without a name", 0, 0, "Fox1", "", "Guest", "", Name},
      {"a new member without a team", 0, 0, "Joan", "", "Social", "", Team},
      {"a member whose team is gone", 1, 9, "Joan", "", "Social", "", Home},
      {"a record of a later version", 7, 9, "Joan", "COMETS", "Email", "", Home},
  };
  for (const auto& c : cases) {
    UserDetailsResponseModel user;
    user.on_boarding_v2 = c.onBoarding;
    user.on_boarding_step_count_v2 = c.steps;
    user.nick_name = c.name;
    user.fav_team = user.team_id = c.team;
    user.source = c.source;
    TokenModel session;
    session.guestId = c.guestId;
    EXPECT_EQ(NextStepOf(session, user), c.next) << c.who;
    EXPECT_EQ(NextStepOf(session, {}), Unknown) << c.who;
    EXPECT_EQ(NextStepOf({}, user), Unknown) << c.who;
  }
}

namespace {

struct Visitor {
  // `record` is the SET clause of an SQL update that prepares the user's record, or null if the user is new
  const char *who, *record;
  bool isGuest;
  const char* sees;
};
class ReturningUser : public testing::TestWithParam<Visitor> {};
INSTANTIATE_TEST_SUITE_P(
    Account, ReturningUser,
    testing::Values(
        Visitor{"a new user", nullptr, false, "NEW USER"},
        Visitor{"a guest without a team",
                "fav_team = '', team_id = '', on_boarding_v2 = 0, on_boarding_step_count_v2 = 0", true,
                "RIVER CITY"},
        Visitor{"a guest in the tour", "on_boarding_v2 = 0, on_boarding_step_count_v2 = 1", true, "START"},
        Visitor{"a guest", "on_boarding_v2 = 1", true, "HOME"},
        Visitor{"a member without a name", "source = 'Guest'", false, "YOUR PROFILE"},
        Visitor{"a member without a team",
                "fav_team = '', team_id = '', on_boarding_v2 = 0, on_boarding_step_count_v2 = 0", false,
                "RIVER CITY"},
        Visitor{"a member in the tour", "on_boarding_v2 = 0, on_boarding_step_count_v2 = 1", false, "START"},
        Visitor{"a member", "on_boarding_v2 = 1", false, "HOME"}),
    [](const auto& info) { return QString(info.param.who).remove(' ').toStdString(); });

}  // namespace

// Starts the app as each kind of user, with a server that works, fails or is slow. The users must keep their
// account and progress.
TEST_P(ReturningUser, KeepsTheirProgressAfterServerErrors) {
  const Visitor& visitor = GetParam();
  enum Server { Answers, Refuses500, Refuses503, HasForgotten, IsSilent, IsLate };
  Phone phone;
  TestServer& server = phone.Server();
  QString id;
  if (visitor.record) {
    visitor.isGuest ? phone.PlayAsGuest() : phone.PlayAs("Joan");
    id = Me().user_id;
    server.WithDatabase([&](Database& db) {
      db.Run(qPrintable(QString("update user set %1 where id = ?").arg(visitor.record)), {id});
    });
  }
  const auto record = [&] {
    return server.WithDatabase([&](Database& db) {
      return db
          .Row(R"(select nick_name, source, fav_team, on_boarding_v2, on_boarding_step_count_v2,
                    (select count(*) from user) as users from user where id = ?)",
               {id})
          .dump();
    });
  };
  const std::string before = record();
  for (const Server behavior : {Answers, Refuses500, Refuses503, HasForgotten, IsLate, IsSilent}) {
    SCOPED_TRACE(testing::Message() << visitor.who << ", server " << behavior);
    phone.Quit();
    if (behavior == Refuses500 || behavior == Refuses503)
      server.Break("GET /user/v4/user", Fault::Refuse, behavior == Refuses500 ? 500 : 503);
    if (behavior == IsSilent || behavior == IsLate) server.Break("GET /user/v4/user", Fault::Hang);
    if (behavior == HasForgotten) server.WithDatabase([](Database& db) { db.Run("delete from session"); });
    phone.Start();
    if (visitor.record && behavior == HasForgotten && !visitor.isGuest) {
      phone.Sees("YOUR SESSION HAS ENDED").Tap("OK").Sees("NEW USER").SignIn("joan@example.com", "secret7");
    } else if (visitor.record && behavior != Answers && behavior != HasForgotten) {
      if (behavior == Refuses500 || behavior == Refuses503) phone.Sees("THE SERVER SAYS NO").Tap("OK");
      if (behavior == IsSilent) phone.Wait(20);
      if (behavior != IsLate) phone.Sees("TAKING LONGER").DoesNotSee("NEW USER");
      if (behavior == IsLate) phone.Wait(10);
      server.EndFaults();
      if (behavior != IsLate) phone.Tap("RELOAD");
    }
    server.EndFaults();
    phone.Sees(visitor.sees);
    EXPECT_EQ(Me().user_id, id);
    EXPECT_EQ(record(), before);
  }
}

TEST(Account, ValidatesEmailAddressesAndPasswords) {
  for (const char* good : {"a@b.cd", "a.b-c@d-e.co.uk", "jöan@example.com", "a@[10.0.0.1]", "a+b@c.museum"})
    EXPECT_TRUE(SignInPanel::IsValidEmail(good)) << good;
  for (const char* bad : {"", "a", "a@b", "a@b.c", "a b@c.de", "a@b.cd\n"})
    EXPECT_FALSE(SignInPanel::IsValidEmail(bad)) << bad;
  for (const char* good : {"12345", "££££££££££££££££££££", "a-b[c]'"})
    EXPECT_EQ(SignUpScreen::ValidatePassword(good), "") << good;
  for (const char* bad : {"", "1234", "123456789012345678901", "with space", "ünique"})
    EXPECT_NE(SignUpScreen::ValidatePassword(bad), "") << bad;
}

TEST(Account, GuestsWhoSignUpCanContinueOnAnotherDevice) {
  Phone phone(false);
  // the avatars must load even if the first download is corrupted
  phone.Server().BreakOnce("GET /pictures/avatars.zip", Fault::Nonsense);
  phone.Start();
  OpenSignUpForm(phone);
  const QString guest = Me().user_id, name = Me().nick_name;
  const int coins = Me().score.coins;
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update user set referral_code = 'zkl7abcd' where nick_name = 'HoopQueen'");
  });
  phone.Picture("sign-up").Tap("SIGN UP").Sees("Please enter a valid email");
  phone.Tap("First name").DoesNotSee("Please enter a valid email");
  FillSignUpForm(phone);
  phone.Tap("OK").Sees("joan@example.com").Picture("sign-in").Tap("LOGIN");
  phone.Sees("YOUR PROFILE").Sees(name).Picture("nickname");
  phone.Type("Nickname", "").Tap("SAVE").Sees("Nick name should not be empty");
  phone.Type("Referral code", "ZKL7abce");
  ChooseNameAndAvatar(phone, "Jumpy");
  phone.Sees("Nobody here has this referral code").Picture("mistyped").Tap("OK");
  phone.Type("ZKL7abce", " ZKL7abcd ").Tap("SAVE");
  phone.Sees("HOME").Wait(2);
  EXPECT_EQ(Me().nick_name, "Jumpy");
  EXPECT_EQ(Me().first_name + ' ' + Me().last_name, "Joan Webb");
  EXPECT_EQ(Me().score.coins, coins + 1000);
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Text(R"(select other.nick_name from user u join user other on other.id = u.referred_user
                         where u.id = ?)",
                      {guest}),
              "HoopQueen");
  });
  EXPECT_FALSE(QFile::exists(AppConfig::Instance().LinkTokenPath()));

  phone.Take("another").SignIn("joan@example.com", "secret7").Sees("HOME");
  EXPECT_EQ(Me().user_id, guest);
  EXPECT_EQ(Me().source, "Email");
  phone.Restart().Sees("HOME");
}

TEST(Account, TheSignUpFormShowsWhichFieldsAreValid) {
  Phone phone;
  OpenSignUpForm(phone);
  ExpectOnlyPasswordsMasked();
  const struct {
    const char *field, *text, *lamps;
  } steps[] = {{"Last name", "Featherstonehaugh-Webb", "01000"},
               {"Email", "joan@example", "01000"},
               {"First name", "Joan", "11000"},
               {"Re-enter password", "secret7", "11000"},
               {"Password", "secret7", "11011"},
               {"Email", "joan@example.com", "11111"},
               {"Password", "no", "11100"}};
  for (const auto& [field, warning] :
       {std::pair{"Password", "Please enter a valid email"}, {"Re-enter password", "should not be empty"}})
    phone.Tap(field).Sees(warning);  // tapping a field validates the previous one
  for (const auto& [field, text, lamps] : steps) {
    phone.Type(field, text);
    QString lit;
    for (const bool lamp :
         FindBelow<SignUpScreen>(Stage::Get()->Canvas())->property("validFields").value<QList<bool>>())
      lit += lamp ? '1' : '0';
    EXPECT_EQ(lit, lamps) << field << ' ' << text;
    phone.Wait(0.5).Picture(lit);
  }
  phone.Tap("SIGN UP").Sees("5 to 20 characters").Sees("JOAN FEATHERSTONEHAUGH-WEBB").Picture("warned");
  phone.Type("Password", "secret7").Type("Re-enter password", "").Tap("SIGN UP").Sees("confirm password");
  phone.Type("Re-enter password", "secret8").Tap("SIGN UP").Sees("doesn't match");
  phone.Type("Re-enter password", "secret7").Type("First name", "").Tap("SIGN UP").Sees("All fields");
  Stage::Get()->Window()->resize(540, 700);
  phone.Wait(0.5).Picture("short-window");
  EXPECT_TRUE(phone.GetHand().CanTap("I HAVE AN ACCOUNT"));
}

TEST(Account, EachDeviceRemembersItsOwnUser) {
  Phone phone;
  phone.PlayAs("HoopQueen");
  const QString memberId = Me().user_id;
  EXPECT_GT(Me().score.cards, 0);
  phone.Take("a friend's").PlayAs("Newcomer");
  EXPECT_EQ(Me().score.cards, 0);
  phone.Take().Sees("HOME").Wait(2);
  EXPECT_EQ(Me().user_id, memberId);
  phone.Take("a friend's").Sees("HOME").Wait(2);
  EXPECT_EQ(Me().nick_name, "Newcomer");
}

TEST(Account, UsersCanSignInWithFacebookGoogleOrApple) {
  struct {
    const char* button;
    void (SignInPanel::*tap)();
    const char* name;
  } services[] = {{"FACEBOOK", &SignInPanel::OnFBLogin, "Alex"},
                  {"GOOGLE", &SignInPanel::OnGPlusLogin, "Sam"},
                  // the APPLE button is hidden on this device, so the test calls the buttons' handlers
                  // directly
                  {"APPLE", &SignInPanel::OnAppleLogin, "Kim"}};
  Phone phone;
  for (const auto& service : services) {
    phone.Take(service.button).Tap("EXISTING USER").Sees("LOGIN");
    auto* panel = FindBelow<SignInPanel>(Stage::Get()->Canvas());
    ASSERT_TRUE(panel);
    ExpectOnlyPasswordsMasked();
    for (const char* answer : {"refuse", "fail", "agree"}) {
      Browser browser(answer);
      (panel->*service.tap)();
      phone.Wait(1);
      if (answer != QString("agree")) {
        phone.Sees("LOGIN").DoesNotSee("OPEN AGAIN");
        EXPECT_FALSE(GameManager::GetInstance()->IsLoaderIsRunning()) << service.button << ' ' << answer;
      }
    }
    phone.Sees("YOUR PROFILE");
    EXPECT_EQ(FileEncryptor::ReadRecord<TokenModel>(AppConfig::Instance().TokenPath())->firstName,
              service.name);
    EXPECT_EQ(Files::Read(Files::Persistent() + "/services.log")->count(" facebook active "),
              service.button == QString("FACEBOOK") ? 1 : 0);
  }
}

TEST(Account, GuestsCanSignUpWithGoogle) {
  Phone phone;
  OpenSignUpForm(phone);
  const QString guest = Me().user_id;
  const int coins = Me().score.coins;
  Browser browser("agree");
  phone.Tap("GOOGLE").Sees("YOUR PROFILE").Type("Referral code", "HoopQueen");
  ChooseNameAndAvatar(phone, "Sammy");
  phone.Sees("Nobody here has this referral code").Tap("OK").Type("HoopQueen", "").Tap("SAVE");
  phone.Sees("HOME").Restart().Sees("HOME");
  EXPECT_EQ(Me().user_id, guest);
  EXPECT_EQ(Me().source, "Social");
  EXPECT_EQ(Me().first_name, "Sam");
  EXPECT_EQ(Me().score.coins, coins + 1000);
  phone.Take("another").Tap("EXISTING USER").Tap("GOOGLE").Sees("HOME");
  EXPECT_EQ(Me().score.coins, coins + 1000) << "the bonus is paid only once";
}

TEST(Account, GuestsMustConfirmSwitchingToAnExistingAccount) {
  Phone phone;
  OpenSignUpForm(phone);
  const QString guest = Me().user_id;
  phone.Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1).Back().Sees("HOME").Restart().Sees("HOME").Wait(2);
  EXPECT_EQ(Me().user_id, guest);

  // The existing account keeps its own name and team, and receives the guest's cards and coins.
  const int coins = Me().score.coins, demoCoins = 24350;
  GameManager::GetInstance()->CreateOnboardingAlert();
  phone.Tap("SIGN UP").Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1);
  phone.SignIn("demo@example.com", "demo").Sees("DemoPlayer's account").Picture("guest-leaves");
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(false);
  phone.Wait(1);
  EXPECT_EQ(Me().user_id, guest) << "until the user agrees";
  phone.Tap("CANCEL");
  EXPECT_EQ(Me().user_id, guest);
  phone.Restart().Sees("HOME").Wait(2);
  EXPECT_EQ(Me().user_id, guest);
  GameManager::GetInstance()->CreateOnboardingAlert();
  phone.Tap("SIGN UP").Tap("I HAVE AN ACCOUNT").Sees("LOGIN").Wait(1);
  phone.SignIn("demo@example.com", "demo").Sees("SWITCH ACCOUNTS?").Tap("OK").Sees("HOME").Wait(2);
  EXPECT_EQ(Me().nick_name, "DemoPlayer");
  EXPECT_EQ(Me().score.coins, demoCoins + coins);
  phone.Restart().Sees("HOME");
  EXPECT_EQ(Me().nick_name, "DemoPlayer");
}

TEST(Account, MembersSeeTheirOwnDataOnADeviceThatAGuestHasUsed) {
  for (const bool hasPlayed : {false, true}) {
    SCOPED_TRACE(hasPlayed);
    Phone phone;
    phone.Server().WithDatabase([](Database& db) {
      db.Run("delete from claimed where what = 'streak/3'");
      db.Run("update user set streak = 2, streak_day = now() - 86400");
    });
    if (hasPlayed) {
      OpenSignUpForm(phone);
      phone.Tap("I HAVE AN ACCOUNT").Wait(1);
    } else {
      phone.Tap("NEW USER").Sees("RIVER CITY").Wait(1).Back().Wait(1);
    }
    phone.SignIn("demo@example.com", "demo");
    if (hasPlayed) phone.Sees("SWITCH ACCOUNTS?").Tap("OK");
    phone.Sees("3 DAYS IN A ROW").Tap("CLAIM");
    EndOpening(phone);
    phone.GetHand().TapAt({1485, 83});  // the bell icon
    phone.Wait(2).DoesNotSee("Couldn't load").Picture("notifications");
  }
}

TEST(Account, AForgottenPasswordCanBeResetByEmail) {
  Phone phone;
  phone.Tap("EXISTING USER").Tap("FORGOT PASSWORD").Type("Email", "demo@example.com ").Tap("SEND");
  phone.Sees("Email for demo@example.com").Picture("mail");
  const QString mail = phone.GetHand().Texts().filter("Here's your new password").value(0);
  phone.Tap("CLOSE").Tap("OK").SignIn("demo@example.com", mail.section("\n\n", 2, 2)).Sees("HOME");
}

TEST(Account, UsersCanRetryAfterStartupOrSignInErrors) {
  Phone phone;
  TestServer& server = phone.Server();
  // On the very first start, there is no saved list of teams, so the app has to download it.
  phone.Quit();
  server.Break("GET /teams", Fault::Disconnect);
  phone.Start().Tap("NEW USER").Sees("CONNECTION ERROR");
  server.EndFaults();
  phone.Tap("RELOAD").Sees("COMETS").Quit();
  const QString session = AppConfig::Instance().TokenPath(), guest = AppConfig::Instance().LinkTokenPath();
  QFile::remove(session);
  QFile::remove(guest);
  phone.Start();

  // Without a connection, the app can't create a guest session, so the team can't be saved.
  server.Break("POST /sign-in/login", Fault::Disconnect);
  phone.Tap("NEW USER").Tap("COMETS").Tap("CONFIRM").Sees("CONNECTION ERROR").Picture("no-network");
  server.EndFaults();
  phone.Tap("OK").Tap("COMETS").Tap("CONFIRM").EndTour();

  // The session has expired, signing in again fails, and the user closes the alert. They must stay signed in.
  server.WithDatabase([](Database& db) { db.Run("delete from session"); });
  server.BreakOnce("POST /sign-in/login", Fault::Disconnect);
  phone.Tap("STORE").Sees("RELOAD").Wait(1).Back().Sees("PLAY NOW");
  EXPECT_TRUE(GameManager::GetInstance()->IsTokenAvailable());

  // If the session file is corrupted, the guest's saved key still works. Without the key, the user starts
  // over at the landing screen.
  phone.Quit();
  Files::Write(session, "rubbish");
  phone.Start().Sees("HOME").Quit();
  Files::Write(session, "rubbish");
  QFile::remove(guest);
  phone.Start().Tap("EXISTING USER");

  // Signing in fails three times: the password is wrong, the connection is lost, and the user record can't be
  // loaded.
  phone.Type("Email", "demo@example.com")
      .Type("Password", "wrong")
      .Tap("LOGIN")
      .Sees("WRONG EMAIL")
      .Tap("OK");
  server.BreakOnce("POST /sign-in/login", Fault::Disconnect);
  phone.Tap("LOGIN").Sees("CONNECTION ERROR").Tap("OK");
  server.Break("GET /user/v4/user", Fault::Empty);
  phone.Type("Password", "demo")
      .Tap("LOGIN")
      .Sees("TAKING LONGER")
      .Tap("RELOAD")
      .Sees("TAKING LONGER")
      .Tap("CANCEL");
  EXPECT_FALSE(GameManager::GetInstance()->IsLoaderIsRunning());
  server.EndFaults();
  phone.Tap("LOGIN").Sees("HOME");

  // The server doesn't reply at all. The user soon sees a message, and stays signed in.
  phone.Quit();
  server.ForgetRequests();
  server.Break("/", Fault::Hang);
  phone.Start().Wait(25).Sees("TAKING LONGER").Picture("silent-start");
  EXPECT_EQ(std::ranges::count(server.Requests(), "/user/v4/user?reg_coins=1", &TestServer::Request::path),
            1);
  server.EndFaults();
  phone.Tap("RELOAD").Sees("HOME");
}
