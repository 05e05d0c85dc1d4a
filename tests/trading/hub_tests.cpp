#include "api/me.h"
#include "collection/big_card_view.h"
#include "collection/consolidated_cards_view.h"
#include "engine/clock.h"
#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "social/other_user_profile_view.h"
#include "tests/phone.h"
#include "trading/return_to_trade_hub.h"

TEST(TradeScene, ShowsItsIntroOnlyOnce) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("TradeIntroTutorial");
  phone.Tap("TRADING").Sees("WELCOME TO THE TRADING FLOOR").Wait(1).Picture("intro").Tap("OK").Wait(1);
  phone.Picture("create").Tap("HOME").Tap("TRADING").Wait(4).DoesNotSee("WELCOME TO THE TRADING FLOOR");
  const std::pair<const char*, const char*> kinds[] = {{"TRADE WITH FRIENDS", "PICK A FRIEND"},
                                                       {"MATCH & TRADE", "PICK UP TO 5 OF THE MATCHED USERS"},
                                                       {"OPEN TRADE", "THE OPEN TRADES WILL BE POSTED"}};
  for (const auto& [kind, help] : kinds)
    phone.Tap("about " + QString(kind)).Sees(help).Wait(1).Picture(kind).Tap("OK").Wait(1);
}

TEST(TradeScene, AsksBeforeDiscardingAnUnfinishedOffer) {
  Phone phone;
  phone.PlayAsDemo().Tap("TRADING").Tap("OPEN TRADE").Wait(1).Tap("pick").Sees("1/9");
  const QString question = "ARE YOU SURE YOU WANT TO GO BACK?";
  // Pressing the back key does the same as CANCEL: it closes the dialog and keeps the offer.
  phone.Tap("TRADES").Sees(question).Picture("question").Back().Wait(1).Sees("1/9");
  phone.Tap("TRADES").Sees(question).Tap("CANCEL").Wait(1).Sees("1/9");
  phone.Tap("HOME").Sees(question).Tap("CANCEL").Wait(1).Sees("1/9");
  phone.Server().WithDatabase([](Database& db) {
    db.Run("insert into note (user, message, others, sent_time) values (?, ?, ?, ?)",
           {Me().user_id, "Coins are cheap today", R"({"t": "store_coins"})", Clock::NowSeconds()});
  });
  phone.GetHand().TapAt({1490, 82});
  phone.Tap("Coins are cheap today").Sees(question).Tap("CANCEL").Back().Wait(1).Sees("1/9");
  phone.Tap("TRADES").Tap("OK").Wait(1).DoesNotSee("1/9").Sees("OFFERS");
  phone.Tap("CREATE").Tap("OPEN TRADE").Wait(1).Sees("0/9").Back().Wait(1);
  const int cards = std::exchange(Me().score.cards, 0);
  phone.Tap("OPEN TRADE").Sees("NO CARDS ARE AVAILABLE TO CREATE TRADE").Tap("OK").Wait(1);
  Me().score.cards = cards;
  phone.Tap("OPEN TRADE").Wait(1).Tap("HOME").Tap("OK").Sees("TRADING");
}

// If the user starts a trade from a card's screen, that card is preselected. If they go back and start
// another trade, no card is selected.
TEST(TradeScene, PreselectsTheCardThatTheUserWasViewing) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Tap("ALL CARDS").Tap("Yusuf Lindquarn").Tap("TRADE");
  phone.Sees("YOU GIVE THIS CARD").Wait(2).Picture("card").Tap("OPEN TRADE").Sees("0/9 1/9").Wait(1);
  phone.Back().Wait(1).DoesNotSee("YOU GIVE").Tap("OPEN TRADE").Sees("CARDS I GIVE").DoesNotSee("1/9");
}

TEST(TradeScene, NotificationsOpenTheRelevantTradeList) {
  Phone phone;
  phone.PlayAsDemo();
  const std::pair<const char*, const char*> cases[] = {{"trade_Bid", "Search your active trades"},
                                                       {"open_trade_success", "Search your completed trades"},
                                                       {"direct_trade_reject", "Search your declined trades"},
                                                       {"open_trade_decline", "Search your declined trades"}};
  for (const auto& [notification, seen] : cases) {
    SceneController::Get()->SwitchScene(SceneType::TradeScene,
                                        {{"loadTab", 2}, {"NotificationType", notification}});
    phone.Sees(seen).Tap("HOME").Sees("TRADING").Wait(1);
  }
}

TEST(TradeScene, ListsFriendsToTradeWith) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Server().WithDatabase([](Database& db) {
    db.Run(
        "update user set nick_name = '<b>Wilhelmina of the Very Long Baseline &amp; Co' where nick_name = "
        "'PivotPaula'");
  });
  phone.Tap("TRADING").Tap("TRADE WITH FRIENDS").Sees("PICK A FRIEND").Wait(1).Picture("friends");
  phone.Server().WithDatabase([&](Database& db) {
    const QString cards = db.Text(
        "select count(*) from copy where user = (select id from user where nick_name = 'UpAndUnder')");
    EXPECT_TRUE(phone.GetHand().CanTap(cards, "UPANDUNDER")) << "has " << qPrintable(cards) << " cards";
  });
  phone.Tap("UPANDUNDER").Sees("CARDS I WANT").Wait(1).Picture("composer");
}

// The user wants a card that their friend doesn't have at first, but gets during the test.
TEST(TradeScene, UsersCanRequestOnlyCardsThatTheirFriendHas) {
  Phone phone;
  phone.PlayAsDemo();
  const Card wanted = phone.Server().WithDatabase([](Database& db) {
    return *FromJson<Card>(QByteArray::fromStdString(
        db.Row(R"(select d.* from design d where not exists (select 1 from copy c join user u on u.id = c.user
                  where c.card_meta_id = d.card_meta_id and u.nick_name in ('DemoPlayer', 'UpAndUnder')) limit 1)")
            .dump()));
  });
  BigCardView::Open(wanted, {});
  phone.Tap("TRADE").Sees("YOU GET THIS CARD").Wait(2).Tap("TRADE WITH FRIENDS").Wait(1);
  phone.Tap("UPANDUNDER").Sees("YOUR FRIEND CAN'T TRADE");
  phone.Wait(1).Picture("none").Tap("OK").Wait(1).Sees("PICK A FRIEND");
  phone.Server().WithDatabase([&](Database& db) {
    for (int serial : {1, 2})
      db.Run(R"(insert into copy (card_meta_id, serial, user, created, updated)
                  select ?, ?, id, now() + 60, now() + 60 from user where nick_name = 'UpAndUnder')",
             {wanted.card_meta_id, serial});
  });
  const QString name = wanted.Card_Full_Name();
  phone.Tap("UPANDUNDER")
      .Sees("CARDS I WANT")
      .Sees("1/9 0/9")
      .Wait(1)
      .Tap(name)
      .Sees("DUPLICATE CARDS")
      .Wait(1);
  const auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
  phone.Swipe(name, {-400, 0}).Wait(1).Picture("backs");
  EXPECT_TRUE(static_cast<SmallCardCell*>(copies->tableView->CellAt(0))->face->IsFlipped());
  phone.Tap(name).Sees("YOU NEED IT").Wait(1).Picture("needed").Back().Wait(1);
  // the picked copy replaces the preselected card, so the count stays at one
  phone.Tap("pick").Wait(1).Back().Wait(1).Picture("picked").Sees("1/9");
}

// Outside the trade scene, the user can't see the new trade in a list, so a message confirms it.
TEST(TradeScene, UsersCanStartATradeFromAProfile) {
  Phone phone;
  phone.PlayAsDemo();
  const QString friendId = phone.Server().WithDatabase([](Database& db) {
    return QString::number(db.Number("select id from user where nick_name = 'UpAndUnder'"));
  });
  const QVariantMap result{{"Action", "Create"}};
  OtherUserProfileView::Open(friendId);
  phone.Wait(1).Tap("TRADE").Sees("CARDS I WANT").Wait(1).Picture("from home");
  ReturnToTradeHub(result);
  phone.Sees("TRADES HAVE BEEN DELIVERED!").Tap("OK").Wait(1).Tap("TRADING").Wait(1);
  OtherUserProfileView::Open(friendId);
  phone.Wait(1).Picture("over the hub").Tap("TRADE").Sees("CARDS I WANT").Wait(1);
  ReturnToTradeHub(result);
  phone.Wait(1).DoesNotSee("CARDS I WANT").Picture("my trades");
}

TEST(TradeScene, AsksGuestsToSignUpBeforeTheyTrade) {
  Phone phone;
  phone.PlayAsGuest();
  SceneController::Get()->SwitchScene(SceneType::TradeScene, {});
  phone.Tap("OPEN TRADE").Wait(1).Picture("invited").Sees("SIGN UP").DoesNotSee("CARDS I GIVE");
}
