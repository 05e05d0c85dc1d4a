#include <QClipboard>
#include <QDirIterator>
#include <QGuiApplication>

#include "account/settings_table_view.h"
#include "api/app_config.h"
#include "api/me.h"
#include "collection/small_card_cell.h"
#include "engine/files.h"
#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "profile/profile_view.h"
#include "profile/team_edit_panel_view.h"
#include "shell/data_handler.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "social/other_user_profile_view.h"
#include "tests/phone.h"

namespace {

// Server faults and the messages that the user must see.
constexpr std::pair<Fault, const char*> kFailures[] = {{Fault::Refuse, "The server says no."},
                                                       {Fault::Disconnect, "CONNECTION ERROR"}};

Phone& GoToProfile(Phone& phone) { return phone.Tap("profile").Sees("ACHIEVEMENTS").Wait(2); }
Phone& GoToSettings(Phone& phone) {
  phone.GetHand().TapAt({80, 83});
  return phone.Sees("HOW TO PLAY").Wait(2);
}

// Returns a column of the demo user's row in the server's database.
QString Stored(Phone& phone, const char* column) {
  return phone.Server().WithDatabase([&](Database& db) {
    return db.Text(
        qPrintable(QString("select %1 from user where email_id = 'demo@example.com'").arg(column)));
  });
}

// Returns the counters that this user's profile should show, read from the server's database.
QString Counters(Phone& phone, const QString& name, bool isOwn = false) {
  return phone.Server().WithDatabase([&](Database& db) {
    return db.Text(
        R"(select iif(?2, coins || ' ' || cards || ' ' || xp, cards) || ' ' || trades || ' ' || badges
             from user, (select count(*) as cards from copy
               where user = (select id from user where nick_name = ?1)) where nick_name = ?1)",
        {name, isOwn});
  });
}

void ListDesigns(QQuickItem* item, QStringList& designs) {
  if (!item->isVisible()) return;
  if (const auto* cell = qobject_cast<SmallCardCell*>(item)) designs << cell->Item.card_meta_id;
  for (QQuickItem* child : item->childItems()) ListDesigns(child, designs);
}

// Waits until the screen shows at least one card, and only cards that belong to this user. `rows` is the SQL
// table and condition that the cards must match, such as "copy where showcase".
void SeesCardsOf(Phone& phone, const QString& name, const QString& rows) {
  const auto hasOnlyExpectedCards = [&] {
    QStringList designs;
    ListDesigns(Stage::Get()->Canvas(), designs);
    const qint64 unexpected = phone.Server().WithDatabase([&](Database& db) {
      const QString sql =
          "select count(*) from json_each(?) where value not in (select card_meta_id from %1"
          " and user = (select id from user where nick_name = ?))";
      return db.Number(qPrintable(sql.arg(rows)), {"[\"" + designs.join("\",\"") + "\"]", name});
    });
    return !designs.isEmpty() && !unexpected;
  };
  phone.Until(hasOnlyExpectedCards, "saw the cards of " + name);
}

void OpenProfileOf(Phone& phone, const QString& name) {
  const QString id = phone.Server().WithDatabase(
      [&](Database& db) { return db.Text("select id from user where nick_name = ?", {name}); });
  OtherUserProfileView::Open(id);
  phone.Sees(name).Wait(2);
}

// Returns the files on this device that still belong to the user or contain their name or email address.
QStringList FilesAboutUser(const Phone& phone) {
  const AppConfig& config = AppConfig::Instance();
  QStringList found;
  for (QDirIterator all(phone.Storage(), QDir::Files, QDirIterator::Subdirectories); all.hasNext();) {
    const QString path = all.next();
    const QByteArray text = path.toUtf8() + Files::Read(path).value_or(QByteArray());
    if (path == config.TokenPath() || path == config.LinkTokenPath() ||
        path.startsWith(config.ProfilePicsPath()) || text.contains("DemoPlayer") || text.contains("demo@"))
      found << path.mid(phone.Storage().size());
  }
  return found;
}

}  // namespace

TEST(Profile, UsersCanClaimBadges) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("delete from claimed where what = 'hunter/bronze'"); });
  GoToProfile(phone).Sees("DEMOPLAYER").Sees("COINS CARDS XP TRADES BADGES").Picture("achievements");
  phone.Sees(Counters(phone, "DemoPlayer", true));
  phone.Server().BreakOnce("PUT /achievements", Fault::Disconnect);
  phone.Tap("CLAIM").Sees("RELOAD").Back().Wait(2);
  EXPECT_FALSE(GameManager::GetInstance()->IsLoaderIsRunning());
  phone.Tap("CLAIM").Sees("Congratulations").Picture("claimed").Tap("OK").Wait(1).DoesNotSee("CLAIM");
  phone.Sees(Counters(phone, "DemoPlayer", true));
  EXPECT_EQ(Me().badge_count, Stored(phone, "badges").toInt()) << "shown again when the team changes";
  phone.Tap("SHOWCASE").Wait(2).Picture("showcase");
  SeesCardsOf(phone, "DemoPlayer", "copy where showcase");
  phone.Server().Break("GET /achievements", Fault::HtmlError);
  phone.Tap("ACHIEVEMENTS").Sees("No achievements to show").Tap("SHOWCASE").Wait(1);
  phone.DoesNotSee("No achievements to show").Server().EndFaults();
  phone.Tap("ACHIEVEMENTS").Sees("COLLECTOR").Wait(1).DoesNotSee("No achievements to show");
  phone.Tap("about").Sees("ABOUT CARDS").Picture("about").Back().Wait(1).DoesNotSee("ABOUT CARDS");
  for (const char* coins : {"1000000", "1234567"}) {
    phone.Server().WithDatabase([&](Database& db) {
      db.Run("update user set coins = ? where id = ?", {coins, Me().user_id});
    });
    GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
    phone.Sees(Counters(phone, "DemoPlayer", true).replace("1234567", "1.23M"));
  }
}

TEST(Profile, UsersCanEditTheirProfile) {
  Phone phone;
  phone.PlayAsDemo();
  GoToProfile(phone);
  const QString before = Stored(phone, "profile_picture");
  const auto pick = [&](const char* button = "face") {
    phone.Tap(button).Tap("avatar_3.png").Picture("faces").Tap("SAVE").Wait(1);
  };
  for (const auto& [fault, message] : kFailures) {
    phone.Server().BreakOnce("PUT /", fault);
    pick();
    phone.Sees(message).Tap("OK").Wait(1);
    EXPECT_EQ(Stored(phone, "profile_picture"), before);
  }
  const auto face = [] {
    return FindBelow<ProfileView>(Stage::Get()->Canvas())->profilePic->GetSprite().Image();
  };
  const QImage old = face();
  pick("pencil");
  phone.Until([&] { return face() != old; }, "saw the new picture");
  EXPECT_NE(Stored(phone, "profile_picture"), before) << "the same choice can be made again";

  const auto marked = [] {
    QList<const TeamCell*> cells;
    for (QQuickItem* item : FindBelow<TeamEditPanelView>(Stage::Get()->Canvas())->content->childItems())
      if (const auto* cell = qobject_cast<TeamCell*>(item); cell->selectedTeam->isVisible()) cells << cell;
    EXPECT_EQ(cells.size(), 1);
    return cells.value(0);
  };
  phone.Tap("RIVER CITY").Sees("YOUR TEAM").Wait(1).Tap("SAVE").Wait(1).Sees("YOUR TEAM");
  EXPECT_EQ(marked()->teamNameText->Text(), "RIVER CITY COMETS");
  phone.Tap("HARBOR POINT").Tap("IRON VALLEY").Picture("teams");
  EXPECT_EQ(marked()->teamNameText->Text(), "IRON VALLEY ANVILS");
  const QImage logo = marked()->teamLogo->GetSprite().Image();
  for (const auto& [fault, message] : kFailures) {
    phone.Server().BreakOnce("PUT /", fault);
    phone.Tap("SAVE").Sees(message).Tap("OK").Wait(1).Sees("YOUR TEAM");
  }
  phone.Tap("SAVE").Sees("ACHIEVEMENTS").Sees("IRON VALLEY ANVILS");
  EXPECT_EQ(Stored(phone, "fav_team"), "IRON VALLEY ANVILS");
  EXPECT_EQ(Stored(phone, "(select name from team where id = team_id)"), "Anvils");
  phone.Until(
      [&] { return FindBelow<ProfileView>(Stage::Get()->Canvas())->teamLogo->GetSprite().Image() == logo; },
      "saw the new team's logo");
}

TEST(Profile, GuestsCanOnlyChangeTheirPicture) {
  Phone phone;
  phone.PlayAsGuest();
  GoToProfile(phone).Tap("face").Tap("avatar_3.png").Tap("SAVE").Wait(1);
  EXPECT_TRUE(Me().profile_picture.endsWith("avatar_3.png"));
  phone.Tap("pencil").Sees("REGISTER NOW").Tap("GUEST USER").Wait(1).DoesNotSee("SAVE");
  OpenProfileOf(phone, "HoopQueen");
  phone.Tap("FOLLOW").Sees("REGISTER NOW");
}

TEST(Profile, OpensWhileTheServerIsUnavailable) {
  Phone phone;
  phone.PlayAsDemo().Quit();
  TestServer& server = phone.Server();
  server.Break("GET /avatars", Fault::Disconnect);
  phone.Start().Sees("DEMOPLAYER");
  server.Break("GET /user/v4/user", Fault::Hang);
  GoToProfile(phone).Sees("DEMOPLAYER").Tap("face").Tap("avatar_3.png").Picture("faces");
  server.EndFaults();

  phone.Take("another");
  server.Break("GET /avatars", Fault::Disconnect);
  phone.PlayAsDemo();
  GoToProfile(phone).Tap("face").Sees("RELOAD").Picture("no-faces");
  server.EndFaults();
  phone.Tap("RELOAD").Tap("avatar_3.png").DoesNotSee("RELOAD");
}

TEST(Profile, UsersCanFollowAndUnfollowOthers) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone);
  OpenProfileOf(phone, "HoopQueen");
  phone.Sees(Counters(phone, "HoopQueen")).Sees("CARDS TRADES BADGES").Picture("showcase");
  SeesCardsOf(phone, "HoopQueen", "copy where showcase");
  EXPECT_TRUE(phone.GetHand().Texts().join('|').contains("HoopQueen|Harbor Point Herons"));
  phone.Tap("about").Sees("ABOUT CARDS").Back().Wait(1);
  // The demo user may already be following this user. Test following and unfollowing in whichever order
  // works.
  const bool wasFollowing = phone.IsSeeing("FRIEND") || phone.IsSeeing("FOLLOWING");
  const auto follow = [&] { phone.Tap("FOLLOW").Sees("Successfully Followed").Tap("OK").Wait(1); };
  const auto unfollow = [&] {
    phone.Tap(phone.IsSeeing("FRIEND") ? "FRIEND" : "FOLLOWING").Sees("Unfollow User").Tap("OK").Wait(1);
  };
  wasFollowing ? unfollow() : follow();
  EXPECT_NE(phone.IsSeeing("FRIEND") || phone.IsSeeing("FOLLOWING"), wasFollowing);
  wasFollowing ? follow() : unfollow();
  EXPECT_EQ(phone.IsSeeing("FRIEND") || phone.IsSeeing("FOLLOWING"), wasFollowing);

  for (const auto& [fault, message] : kFailures) {
    phone.Server().BreakOnce("/user/", fault);
    phone.Tap(wasFollowing ? phone.IsSeeing("FRIEND") ? "FRIEND" : "FOLLOWING" : "FOLLOW").Sees(message);
    phone.Tap("OK").Wait(1);
  }

  phone.Tap("WISHLIST").Wait(2).Picture("wishlist");
  SeesCardsOf(phone, "HoopQueen", "wish where true");
  phone.Server().Break("POST /", Fault::Empty);
  phone.Tap("CARDS").Sees("Couldn't load").Picture("failed").Server().EndFaults();
  phone.Tap("RELOAD").Wait(2).Picture("cards");
  SeesCardsOf(phone, "HoopQueen", "copy where not vault");
  phone.Tap("CHAT").Sees("Write something").Back().Wait(1);
  Me().score.cards = 0;
  phone.Tap("TRADE").Sees("No cards are available").Tap("OK").Wait(1);
  Me().score.cards = 1;
  phone.Tap("TRADE").Sees("CARDS I WANT").Wait(1).Back().Wait(1);
  phone.Back().Sees("HOW TO PLAY");
}

TEST(Profile, OtherProfilesCanBeReloadedAfterAnError) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone);
  phone.Server().Break("GET /user/v2/user/details", Fault::Disconnect);
  const QString id = phone.Server().WithDatabase(
      [](Database& db) { return db.Text("select id from user where nick_name = 'JumpShotJo'"); });
  OtherUserProfileView::Open(id);
  phone.Sees("Couldn't load").Picture("nobody").Server().EndFaults();
  phone.Tap("RELOAD").Sees("JumpShotJo").Picture("blocked").Tap("UNBLOCK").Sees("FOLLOW");
  phone.Back().Wait(1).Tap("BLOCKED USERS").Sees("You haven't blocked anyone");
}

TEST(Profile, NicknamesCannotInjectMarkupOrPaths) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update user set nick_name = '<size=9>Me' where nick_name = 'DemoPlayer'");
  });
  phone.PlayAsDemo().Sees("<SIZE=9>ME");
  const QString name = "../../../<size=900>Mallory";
  phone.Server().WithDatabase([&](Database& db) {
    db.Run(
        "update user set nick_name = ?, profile_picture = '{server}/pictures/avatar_2.png?/../../x' "
        "where nick_name = 'HoopQueen'",
        {name});
  });
  GoToSettings(phone);
  OpenProfileOf(phone, name);
  phone.Picture("name");
  for (QDirIterator all(phone.Storage() + "/..", {"*Mallory*"}, QDir::Files); all.hasNext();)
    ADD_FAILURE() << "outside the device's folder: " << qPrintable(all.next());
}

TEST(Settings, EveryPageOpensAndCloses) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone).Picture("rows");
  struct {
    const char *row, *sees;
  } const pages[] = {{"HOW TO PLAY", "OPEN PACKS"},
                     {"HELP AND SUPPORT", "CONTACT US"},
                     {"PROMO CODE", "REDEEM"},
                     {"REFER A FRIEND", "INVITE A FRIEND"},
                     {"CHANGE PASSWORD", "NEW PASSWORD"},
                     {"BLOCKED USERS", "UNBLOCK"},
                     {"TERMS AND PRIVACY", "TERMS OF USE"},
                     {"about deactivating", "Coming back"},
                     {"about deleting", "No going back"}};
  for (const auto& [row, sees] : pages)
    phone.Tap(row).Sees(sees).Wait(1).Picture(row).Back().Sees("SETTINGS").Wait(1);

  phone.Tap("HELP AND SUPPORT").Tap("FAQ").Tap("What are coins for?").Sees("Spend them on packs").Wait(1);
  phone.Picture("questions").Back().Sees("CONTACT US").Back().Wait(1);
  phone.Server().BreakOnce("/privacy-policy", Fault::HtmlError);
  phone.Tap("TERMS AND PRIVACY").Tap("PRIVACY POLICY").Tap("RELOAD").Sees("What we store").Picture("privacy");
  phone.Back().Sees("TERMS OF USE").Back().Wait(1);

  const auto isSoundShownAsOn = [] {
    return FindBelow<SettingsTableView>(Stage::Get()->Canvas())->sound_toggles[1]->IsOn();
  };
  EXPECT_TRUE(isSoundShownAsOn());
  phone.Tap("OFF").Wait(1).Picture("silent").Back().Wait(1);
  GoToSettings(phone);
  EXPECT_FALSE(isSoundShownAsOn());
  EXPECT_EQ(Preferences::Int("Sound"), 0);
}

TEST(Settings, BlockedUsersCanBeUnblocked) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().WithDatabase([](Database& db) {
    db.Run("insert into block select user, id, now() from block join user on nick_name = 'HoopQueen'");
  });
  GoToSettings(phone).Tap("BLOCKED USERS").Wait(1);
  phone.Tap("UNBLOCK", "JumpShotJo").Wait(1).DoesNotSee("JumpShotJo").Sees("HoopQueen");
  for (const auto& [fault, message] : kFailures) {
    phone.Server().BreakOnce("DELETE /", fault);
    phone.Tap("UNBLOCK").Sees(message).Tap("OK").Wait(1);
  }
  phone.Tap("UNBLOCK").Sees("You haven't blocked anyone").Picture("none");
}

TEST(Settings, PromoCodesGrantCoins) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone).Tap("PROMO CODE").Tap("REDEEM").Sees("Please enter a promo code");
  phone.Type("Your code", "nonsense").Tap("REDEEM").Sees("isn't valid").Tap("OK").Sees("NONSENSE");
  phone.Type("NONSENSE", "tipoff").Tap("REDEEM").Sees("Enjoy").Tap("OK").Sees("24850");
}

TEST(Settings, DeepLinksOpenPagesEvenIfTheServerHangs) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().Break("GET /", Fault::Hang);
  SceneController::Get()->SwitchScene(SceneType::SettingsScene, {{"loadTab", 8}});
  phone.Sees("REDEEM").Type("Your code", "tipoff");
  phone.Server().EndFaults();
  phone.Wait(2).Tap("REDEEM").Sees("Enjoy");
}

TEST(Settings, InvitationsContainTheUsersReferralCode) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set referral_code = null"); });
  phone.PlayAsDemo();
  GoToSettings(phone).Tap("REFER A FRIEND").Sees("$4.99");
  for (const auto& [fault, message] : kFailures) {
    phone.Server().BreakOnce("GET /user-host/v4/addUserReferralLink", fault);
    phone.Tap("INVITE A FRIEND").Sees(message).Tap("OK").Wait(1);
  }
  phone.Tap("INVITE A FRIEND").Sees("READY TO SHARE");
  const QString code = Stored(phone, "referral_code");
  EXPECT_FALSE(code.isEmpty());
  EXPECT_TRUE(QGuiApplication::clipboard()->text().contains("\"" + code + "\""));
}

TEST(Settings, SupportFormKeepsItsTextIfSendingFails) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone).Tap("HELP AND SUPPORT").Tap("SEND").Sees("All fields are mandatory").Tap("OK").Wait(1);
  phone.Tap("Tap here to select a topic").Wait(1).Picture("topics").Tap("Technical Concern").Wait(1);
  phone.Type("Your email", "demo@example.com")
      .Type("Your phone", "555 0100")
      .Type("How can we help", "My album is upside down");
  phone.Tap("Technical Concern").Sees("Feedback").Back().Wait(1).DoesNotSee("Feedback");
  for (Fault fault : {Fault::Refuse, Fault::HtmlError, Fault::Disconnect}) {
    phone.Server().BreakOnce("POST /", fault);
    phone.Tap("SEND").Sees("WARNING").Picture("refused").Tap("OK").Wait(1).Sees("My album is upside down");
  }
  phone.Back().Sees("HASN'T BEEN SENT").Wait(1).Tap("NO").Wait(1).Sees("My album is upside down");
  phone.Tap("FAQ").Wait(1).Tap("HOME").Sees("HASN'T BEEN SENT").Tap("NO").Wait(1).Back().Wait(1);
  phone.Tap("SEND").Sees("SENT SUCCESSFULLY").Tap("OK").Sees("HOW TO PLAY");
}

TEST(Settings, ChangingThePasswordLogsTheUserOut) {
  Phone phone;
  phone.PlayAsDemo();
  GoToSettings(phone).Tap("CHANGE PASSWORD").Tap("New password").Sees("should not be empty");
  phone.Tap("SAVE").Sees("Please enter the old password");
  phone.Type("Old password", "demo").Type("New password", "better1").Type("Re-enter new password", "better2");
  phone.Tap("SAVE").Sees("doesn't match").Picture("mismatch");
  phone.Back().Wait(1).Tap("CHANGE PASSWORD").Type("Old password", "demo").Type("New password", "better1");
  phone.DoesNotSee("should have 5 to 20");  // the password rules apply only to the new password
  phone.Type("Re-enter new password", "better1");
  phone.Server().BreakOnce("POST /sign-in/updatePassword", Fault::Refuse);
  phone.Tap("SAVE").Sees("The server says no").Tap("OK").Wait(1);
  phone.Server().BreakOnce("POST /sign-in/updatePassword", Fault::DropReply);
  phone.Tap("SAVE").Sees("TAKING LONGER").Tap("RELOAD").Sees("Password Changed").Tap("OK").Wait(3);
  phone.SignIn("demo@example.com", "better1").Sees("HOME");
}

// Also tests deactivating and deleting the account.
TEST(Settings, LoggingOutDeletesTheUsersDataFromTheDevice) {
  Phone phone;
  phone.PlayAsDemo();
  EXPECT_GT(FilesAboutUser(phone).size(), 1);
  GoToSettings(phone).Tap("LOG OUT").Sees("EXISTING USER").Wait(1);
  EXPECT_EQ(FilesAboutUser(phone), QStringList());

  phone.PlayAsDemo();
  const QString id = Me().user_id;
  const QStringList own = {"contest_fee " + id + " 9", "contest_fee " + id + " 9 sent", "unreadMessage" + id};
  const QStringList others = {"contest_fee " + id + "3 9", "contest_fee 0 " + id, "unreadMessage" + id + "3",
                              "CardHunterTutorial"};
  for (const QString& key : own + others) Preferences::Set(key, 1);
  Preferences::Set("Sound", 0);
  GoToSettings(phone).ScrollTo("DEACTIVATE ACCOUNT").Tap("DEACTIVATE ACCOUNT").Sees("Deactivate Account ?");
  phone.Server().BreakOnce("DELETE /", Fault::Disconnect);
  phone.Tap("PROCEED").Sees("TAKING LONGER").Tap("RELOAD");
  phone.Sees("deactivated").Picture("deactivated").Tap("OK").Wait(1);
  EXPECT_FALSE(QFile::exists(AppConfig::Instance().TokenPath()));
  for (const QString& key : own) EXPECT_FALSE(Preferences::Has(key)) << qPrintable(key);
  for (const QString& key : others) EXPECT_TRUE(Preferences::Has(key)) << qPrintable(key);
  EXPECT_EQ(Preferences::Int("Sound", 1), 0) << "a setting of the device";

  phone.PlayAsDemo();  // signing in reactivates the account
  GoToSettings(phone)
      .ScrollTo("DELETE ACCOUNT")
      .Tap("DELETE ACCOUNT")
      .Tap("PROCEED")
      .Wait(1)
      .DoesNotSee("Delete Account ?")
      .Picture("delete");
  phone.Tap("consent").Wait(1).Tap("PROCEED").Sees("Delete Account ?");
  phone.Wait(0.5).Picture("confirm").Press(Qt::Key_Return).Wait(1).DoesNotSee("Delete Account ?");
  phone.Tap("PROCEED").Sees("Delete Account ?");
  phone.Server().BreakOnce("DELETE /", Fault::Refuse);
  phone.Tap("DELETE").Sees("There was a problem").Tap("OK").Wait(1);
  phone.Tap("DELETE ACCOUNT").Tap("consent").Wait(1).Tap("PROCEED").Sees("Delete Account ?").Tap("DELETE");
  phone.Sees("EXISTING USER").Wait(1);
  EXPECT_EQ(FilesAboutUser(phone), QStringList());
  phone.SignIn("demo@example.com", "demo").Sees("wrong");
}

TEST(Settings, AccountOptionsAskGuestsToSignUp) {
  Phone phone;
  phone.PlayAsGuest();
  GameManager* game = GameManager::GetInstance();
  game->OnBoardingLastStep(9);
  phone.Wait(2);
  GoToSettings(phone).Picture("guest").Tap("BLOCKED USERS").Sees("REGISTER NOW").Tap("GUEST USER").Wait(1);
  phone.Tap("DEACTIVATE ACCOUNT").Sees("sign up first").Tap("CANCEL").Wait(1);
  phone.Tap("SIGN UP").Sees("Re-enter password");
  EXPECT_TRUE(game->IsTokenAvailable());

  // If the user is a guest, a push notification that logs them out opens the sign-up form.
  phone.Restart().Sees("HOME").Wait(2);
  GameManager::GetInstance()->deepLinkManager->LoadPayLoadData(R"({"t": "logout"})", {});
  phone.Type("First name", "Joan").Type("Last name", "Webb").Type("Email", "joan@example.com");
  phone.Type("Password", "secret7").Type("Re-enter password", "secret7").Tap("SIGN UP").Tap("OK");
  phone.Sees("LOGIN").Restart().Sees("HOME").Wait(2);

  // The user has signed up, but hasn't signed in yet. If the email address was wrong, they can sign up again.
  GoToSettings(phone).DoesNotSee("Sign up").Picture("signed-up").Tap("DEACTIVATE ACCOUNT");
  phone.Sees("unless reactivated").DoesNotSee("sign up first").Tap("CANCEL").Wait(1);
  phone.Tap("BLOCKED USERS").Wait(1).DoesNotSee("REGISTER NOW").Picture("not-signed-in");
  phone.Tap("SIGN IN").Sees("joan@example.com");
  phone.Picture("sign-in").Tap("BACK TO SIGN-UP").Sees("Re-enter password").Tap("I HAVE AN ACCOUNT");
  phone.Sees("joan@example.com").Wait(1).Back().Sees("HOME").Wait(2);
  GoToSettings(phone).Tap("SIGN IN").Sees("joan@example.com");
  phone.Type("Password", "secret7").Tap("LOGIN").Tap("SAVE").Sees("HOME");
  EXPECT_EQ(Me().source, "Email");
}
