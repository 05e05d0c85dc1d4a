#include "api/api_handler.h"
#include "api/models/filter_body.h"
#include "collection/big_card_view.h"
#include "engine/files.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "tests/phone.h"

namespace {

// Returns a rare card that the demo user has three copies of.
Card OwnedCard(Phone& phone) {
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update copy set showcase = 0");
    for (int i = 0; i < 2; ++i)
      db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
                select c.card_meta_id, c.user, c.serial + 50, c.created, c.updated
                from copy c join design d using (card_meta_id) join user u on u.id = c.user
                where u.nick_name = 'DemoPlayer' and c.locked_under is null and not c.vault and not c.showcase
                order by d.card_type = 'base', d.card_limit + 0, c.id limit 1)");
  });
  Card found;
  FilterBody byCopies;
  byCopies.attributes.sortBy = 4;
  byCopies.attributes.sortOrder = 2;
  APIHandler::GetInstance()->GetAllUserCardMetas(
      byCopies, 0, {qApp, [&](bool, const QString&, const std::vector<Card>& cards) {
                      if (!cards.empty()) found = cards.front();
                    }});
  phone.Wait(0.5);
  EXPECT_GE(found.CardCount(), 3);
  return found;
}

// Returns a card that the demo user doesn't have.
Card WantedCard(Phone& phone) {
  return phone.Server().WithDatabase([](Database& db) {
    const Json row = db.Row(R"(select * from design d where not exists (
                                 select 1 from copy c join user u on u.id = c.user
                                 where c.card_meta_id = d.card_meta_id and u.nick_name = 'DemoPlayer')
                               order by card_type = 'base' limit 1)");
    return *FromJson<Card>(QByteArray::fromStdString(row.dump()));
  });
}

// Records the events that notify open card lists when a card has changed.
struct EventRecorder {
  QStringList names;
  QObject owner;
  EventRecorder() {
    const auto record = [this](Event<bool, const Card&>& event, const QString& name) {
      event.Listen({&owner, [=, this](bool isAdded) { names << (isAdded ? "+" : "-") + name; }});
    };
    GameManager* game = GameManager::GetInstance();
    record(game->WishListAction, "wish");
    record(game->KeepsafeAction, "vault");
    record(game->ShowcaseAction, "show");
  }
};

int CountRequests(Phone& phone, const QString& path) {
  const auto all = phone.Server().Requests();
  return int(std::count_if(all.begin(), all.end(), [&](const auto& one) { return one.path.contains(path); }));
}

}  // namespace

TEST(FullCard, CanBeAddedToTheVaultOrShowcase) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("WISHES").Wait(1);
  const Card card = OwnedCard(phone);
  EventRecorder events;
  BigCardView::Open(card, {});
  phone.Wait(0.2).Picture("enters").Sees("AUCTION").Wait(2).Picture("front");
  phone.Sees("SERIAL NUMBER 1/" + card.card_limit + " COPIES 3 FROM 2025-26 NIGHT LIGHTS");
  phone.Tap("card").Wait(0.15).Picture("turns").Sees("SEASON").Wait(1).Picture("back");
  phone.Tap("card").Wait(1).DoesNotSee("SEASON");

  phone.Tap("VAULT").Wait(1).DoesNotSee("TRADE").DoesNotSee("AUCTION");
  phone.Tap("SHOW").Wait(1).Picture("kept");
  EXPECT_EQ(events.names, QStringList({"+vault", "+show"}));
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from copy where vault and showcase and card_meta_id = ?",
                        {card.card_meta_id}),
              1);
  });
  phone.Swipe("card", {0, 50}).Sees("SEASON").Swipe("card", {0, 200}).Wait(1).DoesNotSee("SHOW");
  EXPECT_FALSE(BackHandler::Find(BackPriority::FullCard));

  const QString name = card.Card_Full_Name();
  phone.Tap("WISHES").Tap("VAULT").Sees(name).Wait(1).Picture("vault");
  phone.Type("Search your vault", "nobody")
      .Wait(1.5)
      .DoesNotSee(name)
      .Type("Search your vault", "")
      .Sees(name);
  phone.Tap(name).Sees("SHOW").Wait(1).DoesNotSee("TRADE").Tap("VAULT").Sees("TRADE");
  EXPECT_EQ(events.names.last(), "-vault");
  phone.Back().Wait(1).DoesNotSee(name);
}

TEST(FullCard, RevertsFailedVaultAndWishlistChanges) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("WISHES").Wait(1);
  const Card card = OwnedCard(phone), wanted = WantedCard(phone);
  EventRecorder events;
  // Loading the user's copies of the card fails at first.
  phone.Server().BreakOnce("POST /inventory/v7/user/cards", Fault::Empty);
  BigCardView::Open(card, {});
  phone.Sees("RELOAD").DoesNotSee("VAULT").Tap("RELOAD").Sees("VAULT").Wait(1);
  phone.Server().BreakOnce("PUT /inventory/user-inventory", Fault::Refuse);
  phone.Tap("VAULT").Tap("OK").Wait(1).Sees("TRADE");
  phone.Server().BreakOnce("PUT /inventory/user-inventory", Fault::Disconnect);
  phone.Tap("SHOW").Tap("OK").Wait(1);
  EXPECT_EQ(events.names, QStringList());
  // The user closes the card while its statistics are still loading.
  phone.Server().Break("GET /card-back", Fault::Hang);
  phone.Tap("card").Wait(1).Back().Wait(1).DoesNotSee("VAULT");
  phone.Server().EndFaults();
  phone.Wait(1);

  BigCardView::Open(wanted, {});
  phone.Sees("BUY PACK").Wait(2).Picture("wanted");
  phone.Server().BreakOnce("POST /inventory/user/wishlist", Fault::Refuse);
  phone.Tap("WISH").Tap("OK").Wait(1);
  EXPECT_EQ(events.names, QStringList()) << "lists are notified only after the server has accepted a change";
  // A second tap does nothing while the first request is pending.
  phone.Server().ForgetRequests();
  phone.Server().Break("POST /inventory/user/wishlist", Fault::Hang);
  phone.Tap("WISH").Wait(0.5);
  phone.GetHand().Tap("WISH");
  // the user can close the card while the request is pending
  phone.Picture("rests").Back().Wait(1).DoesNotSee("BUY PACK");
  phone.Server().EndFaults();
  phone.Wait(1);
  EXPECT_EQ(events.names, QStringList("+wish"));
  BigCardView::Open(wanted, {});
  phone.Wait(1).Picture("wished");
  EXPECT_EQ(CountRequests(phone, "/wishlist/"), 1);
  EXPECT_TRUE(Files::Read(Files::Persistent() + "/services.log")
                  .value_or("")
                  .contains(R"(WishList {"Action":"Add")"));
  phone.Tap("BUY PACK").Sees("ROOKIE PACK").Wait(0.5).DoesNotSee("BUY PACK");
}

// The user has traded the card away, but opens it from an outdated list.
TEST(FullCard, TellsTheUserIfTheyNoLongerOwnTheCard) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("WISHES").Wait(1);
  const Card card = OwnedCard(phone);
  Card requested = card;
  requested.card_ids.clear();  // a trade can ask for any copy
  BigCardView::Open(requested, kViewOnly);
  phone.Sees("COPIES 3").Back().Wait(1);
  phone.Server().WithDatabase(
      [&](Database& db) { db.Run("update copy set user = 1 where card_meta_id = ?", {card.card_meta_id}); });
  BigCardView::Open(card, {});
  phone.Sees("NO LONGER OWN THIS CARD").Tap("OK").Wait(1).Sees("BUY PACK").DoesNotSee("VAULT");
  phone.Sees("PRINT RUN " + card.card_limit).DoesNotSee("COPIES");
}

TEST(FullCard, IgnoresLateStatsForThePreviousCard) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("WISHES").Wait(1);
  const Card card = OwnedCard(phone), other = WantedCard(phone);
  BigCardView::Open(card, {});
  phone.Sees("VAULT").Wait(1);
  phone.Server().BreakOnce("GET /card-back", Fault::Hang);
  phone.Tap("card").Wait(1).DoesNotSee("SEASON");
  CardBackView* back = dynamic_cast<BigCardView*>(BackHandler::Find(BackPriority::FullCard))->back;
  back->SetView(other);
  phone.Sees("SEASON");
  const QVariant oldStatistics = back->property("seasonInfo");
  phone.Server().EndFaults();
  phone.Wait(1);
  EXPECT_EQ(back->property("seasonInfo"), oldStatistics) << "the late reply must be ignored";
}

TEST(FullCard, AsksGuestsToSignUpBeforeUsingTheVault) {
  Phone phone;
  phone.PlayAsGuest();
  Card card = WantedCard(phone);
  card.haveIt = true;
  card.card_id = "1";
  BigCardView::Open(card, {});
  phone.Tap("VAULT").Sees("SIGN UP");
  EXPECT_EQ(CountRequests(phone, "/keepsafe/"), 0);
}

TEST(FullCard, PassesTheCardToTheAuctionOrTradeScreen) {
  Phone phone;
  phone.PlayAsDemo().Tap("ALBUM").Sees("WISHES").Wait(1);
  const Card card = OwnedCard(phone), wanted = WantedCard(phone);
  const auto passedCard = [](const char* key) {
    const QVariantMap data = SceneController::Get()->Data->data;
    const auto cards = data.value(key).value<std::vector<Card>>();
    return cards.size() == 1 ? cards.front() : Card();
  };
  BigCardView::Open(card, {});
  phone.Tap("AUCTION").Wait(3);
  EXPECT_EQ(SceneController::Get()->CurrentScene(), SceneType::AuctionScene);
  ASSERT_EQ(passedCard("proposedCards").locked_card_ids.size(), 1u);
  EXPECT_EQ(passedCard("proposedCards").locked_card_ids[0].source_type, "auction");
  EXPECT_TRUE(card.card_ids.contains(passedCard("proposedCards").locked_card_ids[0].card_id));
  BigCardView::Open(wanted, {});
  phone.Tap("TRADE");
  phone.Tap("OK").Wait(3);  // confirms discarding the unfinished auction
  EXPECT_EQ(SceneController::Get()->CurrentScene(), SceneType::TradeScene);
  EXPECT_EQ(passedCard("preferredCards").card_meta_id, wanted.card_meta_id);
}

TEST(FullCard, ShowsOnlyButtonsThatApplyToTheCard) {
  using enum BigCardView::Action;
  Card owned, locked, wanted;
  owned.haveIt = locked.haveIt = locked.lock_status = true;
  const CardContext list, showcase{.showOnlyVaultOrShowcase = ECopies::Showcase},
      others{.bottomPanelHide = true};
  const struct {
    const char* what;
    const Card& card;
    const CardContext& use;
    bool isKeepSafe;
    int actions;
  } cases[] = {{"owned", owned, list, false, Vault | Show | Trade | Auction},
               {"in the vault", owned, list, true, Vault | Show},
               {"locked", locked, list, false, 0},
               {"wanted", wanted, list, false, Wish | Trade | BuyPack},
               {"wanted, in a showcase", wanted, showcase, false, Trade | BuyPack},
               {"another user's", owned, others, false, 0},
               {"another user's, wanted", wanted, others, false, 0}};
  for (const auto& [what, card, use, isKeepSafe, actions] : cases)
    EXPECT_EQ(BigCardView::ActionsOf(card, use, isKeepSafe), actions) << what;
}
