#include "engine/clock.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/push_service.h"
#include "tests/phone.h"

namespace {

// Links to a pack of the Prime Time brand in an older album. The latest album has a brand with the same name,
// which must not open instead.
const QString kPush = R"({"t": "store_packs", "yId": "2025-26", "bId": "prime-time-2", "pId": "vintage"})";

void AddVintagePack(Phone& phone) {
  phone.Server().WithDatabase([](Database& db) {
    db.Run(R"(update pack_offer set _id = 'vintage', pack_name = 'Vintage'
              where brand_id = 'prime-time-2' and pack_name = 'Set Builder')");
  });
}

void Follow(Phone& phone, const QString& push) {
  phone.PlayAsDemo();
  PushService::Tap(push);
  phone.Restart();
}

bool IsBefore(const Phone& phone, const QString& first, const QString& second) {
  const QStringList texts = const_cast<Phone&>(phone).GetHand().Texts();
  return texts.contains(first) && texts.indexOf(first) < texts.indexOf(second);
}

}  // namespace

TEST(StoreScreen, FitsPortraitAndLandscapeWindows) {
  for (const QSize size : {QSize(540, 960), QSize(1536, 800)}) {
    Phone phone;
    Stage::Get()->Window()->resize(size);
    phone.PlayAsDemo().Tap("STORE");
    for (const auto& [tab, price] : {std::pair("PACKS", "250"),
                                     {"BOXES", "1100"},
                                     {"COINS", "$0.99"},
                                     {"POWER UPS", "$3.99"},
                                     {"VIP", "700"}})
      phone.Tap(tab).Wait(2).Picture(QStringLiteral("%1-%2").arg(size.width()).arg(tab)).ScrollTo(price);
  }
}

TEST(StoreScreen, PushNotificationsCanOpenPacksFromOlderAlbums) {
  Phone phone;
  AddVintagePack(phone);
  Follow(phone, kPush);
  phone.Sees("Vintage").Wait(1).Picture("pushed");
  EXPECT_TRUE(IsBefore(phone, "Vintage", "Rim Royalty"));

  // Once the user has switched to another album, the store no longer opens the pack from the push
  // notification, even if they return to its album.
  phone.Tap("2026-27").Sees("Rookie Pack").Tap("2025-26").Wait(2).Sees("Rookie Pack").DoesNotSee("Vintage");
}

TEST(StoreScreen, PushNotificationForARemovedPackOpensItsBrandPage) {
  Phone phone;
  Follow(phone, kPush);
  phone.Sees("Rim Royalty").Sees("2025-26");
}

TEST(StoreScreen, PushNotificationOpensItsPackEvenIfLoadingFailsAtFirst) {
  for (const char* path : {"/brands", "/catalogue/v3/store/latestAlbums", "/brand-packs"}) {
    SCOPED_TRACE(path);
    Phone phone;
    AddVintagePack(phone);
    phone.Server().Break(path, Fault::Disconnect);
    Follow(phone, kPush);
    phone.Sees("RELOAD").Server().EndFaults();
    phone.Tap("RELOAD").Sees("Vintage");
    EXPECT_TRUE(IsBefore(phone, "Vintage", "Rim Royalty"));
  }
}

TEST(StoreScreen, ShowsOnlyOffersFromTheSelectedAlbum) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update pack_offer set pack_name = 'Old School' where brand_id = 'tip-off-2'");
  });
  phone.PlayAsDemo().Tap("STORE").Sees("Rookie Pack");
  phone.Server().BreakOnce("/brands", Fault::Empty);
  phone.Tap("2025-26").Sees("RELOAD").DoesNotSee("Rookie Pack").Picture("failed");
  phone.Tap("RELOAD").Sees("Old School").Tap("2026-27").Sees("Rookie Pack").DoesNotSee("Old School");

  // A tab keeps its state while another one is open.
  phone.Tap("Prime Time").Sees("Rim Royalty").Tap("BOXES").Sees("Locker Box").Tap("PACKS").Wait(0.1);
  phone.Sees("Rim Royalty").DoesNotSee("Rookie Pack");
  // A tab also keeps its state while the app is in the background for ten minutes.
  Stage::Get()->Pause();
  Clock::Advance(600'000);
  Stage::Get()->Resume();
  phone.Wait(2).Sees("Rim Royalty").DoesNotSee("Rookie Pack");
}

TEST(StoreScreen, OffersVIPAccessOnlyOncePerVisit) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Tap("VIP").Sees("Velvet Rope").Wait(1).DoesNotSee("VIP ACCESS RESTRICTED");
  phone.Sees("VIP ACCESS RESTRICTED").Back().Wait(1);
  phone.Tap("PACKS").Tap("VIP").Sees("Velvet Rope").Wait(4).DoesNotSee("VIP ACCESS RESTRICTED");

  phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 86400"); });
  phone.Tap("HOME").Tap("STORE").Tap("VIP").Sees("Velvet Rope").Wait(4).DoesNotSee("VIP ACCESS RESTRICTED");
}

TEST(StoreScreen, TappingTheCoinBalanceOpensOffersExceptOnTheCoinsTab) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Tap("COINS").Sees("$0.99").Wait(1);
  // no pop-up, because the tab already shows the same offers
  phone.Tap("coins").Wait(1).DoesNotSee("BUY COINS");
  phone.Tap("STORE").Sees("Rookie Pack").Wait(1).Tap("coins").Sees("BUY COINS");
}

TEST(StoreScreen, OpensTheFirstTabIfTheRequestedOneDoesNotExist) {
  Phone phone;
  phone.PlayAsDemo();
  for (const int tab : {-1, 5}) {
    GameManager::GetInstance()->sceneController->SwitchScene(SceneType::StoreScene, {{"loadTab", tab}});
    phone.Wait(2).Sees("Rookie Pack");
  }
}
