#include "shell/deep_link_manager.h"

#include <QFile>
#include <QHash>

#include "api/app_config.h"
#include "api/home_module.h"
#include "api/me.h"
#include "api/models/auction.h"
#include "api/models/home.h"
#include "api/models/trade.h"
#include "engine/browser.h"
#include "engine/crash_reporter.h"
#include "shell/find_module.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"

namespace {

enum Content { Payload, None, Settings, Following, Friend, Trade, Auction };
constexpr int Free = 0;  // no activity has to be unlocked

struct Route {
  SceneType scene;
  int tab;  // tab to open; scenes without tabs ignore it
  Content content = Payload;
  int module = Free;  // the activity that the user must have unlocked
  bool isForStart = true;
  bool isForRegistered = false;
};

constexpr Route kMyTrade{SceneType::TradeScene, TradeTab::Mine, Trade, HomeModule::Trading};
constexpr Route kMyAuction{SceneType::AuctionScene, AuctionTab::Mine, Auction, HomeModule::Auctions};
constexpr Route kHomeFirst{SceneType::HomeScene, HomeTab::Activities, Payload, Free, false};

const QHash<QString, Route>& Routes() {
  static const QHash<QString, Route> routes{
      {"quest", {SceneType::QuestScene, 0}},
      {"store_packs", {SceneType::StoreScene, StoreTab::Packs}},
      {"store_boxes", {SceneType::StoreScene, StoreTab::Boxes}},
      {"store_coins", {SceneType::StoreScene, StoreTab::Coins}},
      {"store_vip", {SceneType::StoreScene, StoreTab::VIP}},
      {"store_deal", {SceneType::StoreScene, StoreTab::PowerUps}},
      {"collection", {SceneType::AlbumScene, AlbumTab::Collections}},
      {"inventory", {SceneType::AlbumScene, AlbumTab::Inventory}},
      {"profile", {SceneType::ProfileScene, 0}},
      {"achievement", {SceneType::ProfileScene, 1}},
      {"newsFeed", {SceneType::NewsFeedScene, 0}},
      {"settings", {SceneType::SettingsScene, SettingsRow::None, Settings}},
      {"referral", {SceneType::SettingsScene, SettingsRow::ReferFriend, Settings}},
      {"ads", {SceneType::HomeScene, HomeTab::Rewards, Payload, Free, false}},
      {"daily_packs", {SceneType::HomeScene, HomeTab::Rewards}},
      {"daily_coins", {SceneType::HomeScene, HomeTab::Rewards}},
      {"daily_calendar", {SceneType::HomeScene, HomeTab::Rewards}},
      {"spin_wheel", {SceneType::HomeScene, HomeTab::Rewards}},
      {"referrer", kHomeFirst},
      {"referree_compensation", kHomeFirst},
      {"referral_compensation", kHomeFirst},
      {"social", {SceneType::SocialScene, SocialTab::AllUsers, Payload, Free, true, true}},
      {"friend", {SceneType::SocialScene, SocialTab::Friends, Following, Free, true, true}},
      {"follow", {SceneType::SocialScene, SocialTab::Followers, Friend, Free, true, true}},
      {"chat_message", {SceneType::SocialScene, SocialTab::PrivateChat, Payload, Free, true, true}},
      {"cardHunter", {SceneType::CardHunterOrvel, 0, Payload, HomeModule::CardHunter}},
      {"contest", {SceneType::ContestScene, 0, None, HomeModule::Contests}},
      {"contest_Rewards", {SceneType::ContestScene, 0, Payload, HomeModule::Contests}},
      {"packBattle", {SceneType::PackwarScene, 3, Payload, HomeModule::PackWars}},
      {"trade_Create", {SceneType::TradeScene, TradeTab::Create, None, HomeModule::Trading}},
      {"trade_All", {SceneType::TradeScene, TradeTab::All, None, HomeModule::Trading}},
      {"myTrades", {SceneType::TradeScene, TradeTab::Mine, None, HomeModule::Trading}},
      {"trade_Request", kMyTrade},
      {"trade_Bid", kMyTrade},
      {"trade_revise", kMyTrade},
      {"trade_couter", kMyTrade},
      {"trade_match", kMyTrade},
      {"trade_match_success", kMyTrade},
      {"trade_match_reject", kMyTrade},
      {"trade_match_decline", kMyTrade},
      {"trade_match_delete", kMyTrade},
      {"direct_trade_request", kMyTrade},
      {"direct_trade_success", kMyTrade},
      {"direct_trade_reject", kMyTrade},
      {"direct_trade_decline", kMyTrade},
      {"direct_trade_revise", kMyTrade},
      {"direct_trade_counter", kMyTrade},
      {"open_trade_success", kMyTrade},
      {"open_trade_reject", kMyTrade},
      {"open_trade_decline", kMyTrade},
      {"master_trade_accept", kMyTrade},
      {"receiver_trade_accept", kMyTrade},
      {"mysteryBox", {SceneType::MysteryBoxScene, 0, Payload, HomeModule::MysteryBox}},
      {"auction_All", {SceneType::AuctionScene, AuctionTab::All, None, HomeModule::Auctions}},
      {"auction_Bid", kMyAuction},
      {"auction_Reject", kMyAuction},
      {"auction_expired", kMyAuction},
      {"auction_Success", kMyAuction},
      {"hot_shot", {SceneType::MiniGamesScene, 0, Payload, HomeModule::MiniGames}},
      {"Shot", {SceneType::MiniGamesScene, 0, Payload, HomeModule::MiniGames}},
  };
  return routes;
}

QVariant ContentOf(const Others& payload, Content content) {
  switch (content) {
    case Payload:
      return QVariant::fromValue(payload);
    case Settings:
      return payload.t;
    case Following:
      return payload.following_id;
    case Friend:
      return payload.friend_id;
    case Trade: {
      TradeResponse trade;
      trade._id = payload.tradeId;
      return QVariant::fromValue(trade);
    }
    case Auction: {
      AuctionData auction;
      auction._id = payload.auctionId;
      return QVariant::fromValue(auction);
    }
    default:
      return {};
  }
}

}  // namespace

SceneType DeepLinkManager::SceneOf(const Others& payload) {
  const auto route = Routes().constFind(payload.t);
  return route == Routes().constEnd() ? SceneType::None : route->scene;
}

bool DeepLinkManager::IsForStart(const QString& data) {
  const auto payload = FromJson<Others>(data.toUtf8());
  if (!payload) return false;
  const auto route = Routes().constFind(payload->t);
  return route == Routes().constEnd() ? payload->t == "url" || payload->t == "logout" : route->isForStart;
}

void DeepLinkManager::LoadPayLoadData(const QString& data, Callback<Outcome> done, bool isTapped) {
  const auto payload = FromJson<Others>(data.toUtf8());
  if (payload) return SwitchScreen(*payload, done, isTapped);
  CrashReporter::Log("payload", QStringLiteral("can't be read"));
  done(Nothing);
}

void DeepLinkManager::SwitchScreen(const Others& payload, Callback<Outcome> done, bool isTapped) {
  GameManager* game = GameManager::GetInstance();
  // Don't interrupt the first tutorial.
  if (MyRecord() && !MyRecord()->HasFinishedTour() && QFile::exists(AppConfig::Instance().TokenPath()))
    return done(Nothing);
  if (payload.t == "url") {
    OpenInBrowser(payload.url);
    return done(Nothing);
  }
  if (payload.t == "logout") {
    game->SetPayLoadData({});
    game->LogoutOrSignUp();
    return done(Opened);
  }
  const auto route = Routes().constFind(payload.t);
  if (route == Routes().constEnd() || (route->isForRegistered && !game->IsRegisteredUser()))
    return done(Nothing);
  CheckLock({route->scene, route->tab, ContentOf(payload, route->content), payload.t, isTapped},
            route->module, done);
}

void DeepLinkManager::CheckLock(const Target& target, int module, const Callback<Outcome>& done) {
  const auto open = [=, this] {
    CreateScreen(target);
    done(Opened);
  };
  if (module == Free) return open();
  FindModule(module, {this, [=](const Modules* activity) {
                        if (!activity) return done(Refused);
                        if (!activity->isLocked) return open();
                        ShowUnlockTip(*activity);
                        done(Refused);
                      }});
}

void DeepLinkManager::CreateScreen(const Target& target) {
  SceneController* scenes = GameManager::GetInstance()->sceneController;
  if (scenes->CurrentScene() == target.scene && (!target.isTapped || scenes->IsSceneLoading())) return;
  QVariantMap data{{"loadTab", target.tab}, {"NotificationType", target.type}};
  if (target.data.isValid()) data["Data"] = target.data;
  scenes->SwitchScene(target.scene, data);
}
