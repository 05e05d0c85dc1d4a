#pragma once
#include "api/record.h"

// The URLs of the server's services, and the names of local files. Calls append a path to a URL without
// adding a slash, so either the URL must end with a slash or the path must start with one.
struct AppConfig {
  FIELD(QString, remoteConfigURLForLogin)
  FIELD(QString, remoteConfigURLForUser)
  FIELD(QString, remoteConfigURLForPurchaseWithCoin)
  FIELD(QString, remoteConfigURLForStaging)
  FIELD(QString, remoteConfigURLForTeamsList)
  FIELD(QString, remoteConfigURLForBanners)
  FIELD(QString, remoteConfigURLForDeals)
  FIELD(QString, remoteConfigURLForStoreDeals)
  FIELD(QString, remoteConfigURLForTrade)
  FIELD(QString, remoteConfigURLForIAPPurchase)
  FIELD(QString, remoteConfigURLForCardBack)
  FIELD(QString, remoteConfigURLForOfferClaim)
  FIELD(QString, remoteConfigURLForStoreBrand)
  FIELD(QString, remoteConfigURLForStoreBrandv4)
  FIELD(QString, remoteConfigURLForIAPReserve)
  FIELD(QString, remoteConfigURLForUserCardMeta)
  FIELD(QString, remoteConfigURLForPromoCode)
  FIELD(QString, remoteConfigURLForAchievements)
  FIELD(QString, remoteConfigURLForAvatarPics)
  FIELD(QString, remoteContestsDataURL)
  FIELD(QString, remoteContestseligibleTeamCardsURL)
  FIELD(QString, GetUnlockedModules)
  FIELD(QString, GetStreakRewards)
  FIELD(QString, remoteXPInfoURL)
  FIELD(QString, remoteNotificationURL)
  FIELD(QString, remoteTicketURL)
  FIELD(QString, fetchPendingbattleinfo)
  FIELD(QString, userbattlesHistory)
  FIELD(QString, battleSummary)
  FIELD(QString, freeBattlePack)
  FIELD(QString, leaderBoardBP)
  FIELD(QString, winperLeaderBoard)
  FIELD(QString, createbattle)
  FIELD(QString, fetchcardsinbattle)
  FIELD(QString, updatebattle)
  FIELD(QString, listingpackwarinstore)
  FIELD(QString, listingpackwarininventory)
  FIELD(QString, exchangecards)
  FIELD(QString, logPackWarNetworkError)
  FIELD(QString, GetUserDetails)
  FIELD(QString, ClaimCovers)
  FIELD(QString, ReduceCoversToUser)
  FIELD(QString, storeUrl)
  FIELD(QString, purchaseCover)
  FIELD(QString, CaptureCard)
  FIELD(QString, GetFeaturePoints)
  FIELD(QString, LockCard)
  FIELD(QString, CardHunterSettings)
  FIELD(QString, CardHunterUserInstantCardVenu)
  FIELD(QString, GetChatHistoryPrivate)
  FIELD(QString, GetChatHistoryPublic)
  FIELD(QString, GetFriendsList)
  FIELD(QString, SendPushNotification)
  FIELD(QString, PostChatFlag)
  FIELD(QString, GetFlaggedMessages)
  FIELD(QString, remoteConfigURLForQuest)
  FIELD(QString, remoteConfigURLForAuction)
  FIELD(QString, remoteConfigURLForMyAuction)
  FIELD(QString, remoteConfigURLForMysteryGame)
  FIELD(QString, remoteConfigURLForSpinWheel)
  FIELD(QString, remoteConfigURLForClaimFreeSpin)
  FIELD(QString, remoteConfigURLForPurchaseSpin)
  FIELD(QString, remoteConfigURLFortimeStamp)
  FIELD(QString, TEAMS_INFO_PATH)
  FIELD(QString, TIMESTAMP_PATH)
  FIELD(QString, TOKEN_DATA_PATH)
  FIELD(QString, LINK_TOKEN_PATH)
  FIELD(QString, SOCIAL_DATA_PATH)
  FIELD(QString, PROFILEIMAGES_PATH)
  FIELD(QString, LOGO_IMAGES_PATH)
  FIELD(QString, LOGO_IMAGES_FOLDER)

  QString TokenPath() const;
  QString LinkTokenPath() const;
  QString TimeStampsPath() const;
  QString TeamsInfoPath() const;
  QString LogoImagesPath() const;
  QString ProfilePicsPath() const;
  QString SocialImagesPath() const;
  static QString DownloadsPath();  // the folder for downloaded images and videos

  static const AppConfig& Instance();
  // Sets the URL of the game server at runtime, because the port of the built-in server isn't known until it
  // has started.
  static void UseServer(const QString& url);
  // Replaces the placeholders "{server}" and "{suffix}" in a URL or path from the settings or the
  // configuration file.
  static QString FillPlaceholders(QString url);
};
