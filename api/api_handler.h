#pragma once
#include <QImage>

#include "api/call.h"
#include "api/calls/account_calls.h"
#include "api/calls/auction_calls.h"
#include "api/calls/card_calls.h"
#include "api/calls/card_hunter_calls.h"
#include "api/calls/chat_calls.h"
#include "api/calls/collection_calls.h"
#include "api/calls/contest_calls.h"
#include "api/calls/home_calls.h"
#include "api/calls/mini_game_calls.h"
#include "api/calls/notification_calls.h"
#include "api/calls/pack_wars_calls.h"
#include "api/calls/purchase_calls.h"
#include "api/calls/quest_calls.h"
#include "api/calls/store_calls.h"
#include "api/calls/trade_calls.h"
#include "api/calls/user_calls.h"
#include "api/server_clock.h"

struct TokenModel;

// The one client of the game server: APIHandler::GetInstance()->GetLevelsInfo({this, [this](bool success, …)
// {}}). The calls stand in their families' headers, in api/calls.
class APIHandler : public QObject,
                   public AccountCalls,
                   public AuctionCalls,
                   public CardCalls,
                   public CardHunterCalls,
                   public ChatCalls,
                   public CollectionCalls,
                   public ContestCalls,
                   public HomeCalls,
                   public MiniGameCalls,
                   public NotificationCalls,
                   public PurchaseCalls,
                   public PackWarsCalls,
                   public QuestCalls,
                   public StoreCalls,
                   public TradeCalls,
                   public UserCalls {
 public:
  static constexpr char EMAIL_LOGIN_TYPE[] = "byUserName";
  static constexpr char SOCIAL_LOGIN_TYPE[] = "byUserId";
  static constexpr char GUEST_LOGIN_TYPE[] = "guest";
  static constexpr char FB_SOCIAL_PROVIDER_NAME[] = "Facebook";
  static constexpr char GPLUS_SOCIAL_PROVIDER_NAME[] = "GooglePlus";
  static constexpr char APPLE_SOCIAL_PROVIDER_NAME[] = "Apple";

  // Of users, and of chats.
  using ChatCalls::GetFriendsList;
  using UserCalls::GetFriendsList;

  explicit APIHandler(QObject* parent = nullptr);
  ~APIHandler() override;
  static APIHandler* GetInstance();

  using HeaderSet = decltype(WebRequest::headers);
  HeaderSet GetHeaders(EHeaderType type, const QByteArray& body, const QString& token = {});
  static QByteArray CalculateMD5Hash(const QByteArray& input);
  static QByteArray GetNonce();

  // An alert with "OK". That signs out whose session has ended (401), or whose key as a guest has (410), if
  // he is still there; after a 426 it leads to the update whose address the reply names.
  void CreateAlert(const QString& title, const QString& message, int status = 0, const QByteArray& reply = {},
                   const QString& session = {});
  Event<> OnSignOut;
  // A request that insisted has ended, or was given up: what the user has may have changed meanwhile.
  Event<> OnRepeated;

  // The session's token; empty when nobody is signed in.
  QString GetAuthToken();
  void WriteToken(const TokenModel& token);
  void ForgetToken() { authToken_.clear(); }

  static qint64 GetCurrentTimeStamp() { return ServerClock::Now(); }
  // The server's own time, in milliseconds.
  void GetServerTimeStamp(Callback<bool, qint64> callback);

  // Files from content servers, each kept under its name and fetched only once. Failed ones give an empty
  // picture.
  void DownloadImage(const QString& url, const QString& folder, const QString& fileName,
                     Callback<const QImage&> callback);
  void DownloadTexture(const QString& url, const QString& filePath, Callback<const QImage&> callback);
  void DownloadZipTask(const QString& url, const QString& filePath, Callback<bool> callback);
  void Download(const QString& url, const QString& folder, const QString& fileName, Callback<bool> callback);

 private:
  // Pictures and films that were seen longest ago go, until the others fit. Only before anything is shown: it
  // may be about to read one.
  static void TidyDownloads();
  QString authToken_;
};
