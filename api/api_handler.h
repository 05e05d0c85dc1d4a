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

// The game server's client, a singleton. Its calls are declared in api/calls, with one header per feature:
//
//   APIHandler::GetInstance()->GetLevelsInfo({this, [this](bool success, …) { … }});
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

  // Two base classes declare GetFriendsList(). Without these declarations, calls to it would be ambiguous.
  using ChatCalls::GetFriendsList;
  using UserCalls::GetFriendsList;

  explicit APIHandler(QObject* parent = nullptr);
  ~APIHandler() override;
  static APIHandler* GetInstance();

  using HeaderSet = decltype(WebRequest::headers);
  HeaderSet GetHeaders(EHeaderType type, const QByteArray& body, const QString& token = {});
  static QByteArray CalculateMD5Hash(const QByteArray& input);
  static QByteArray GetNonce();

  // Shows an alert with an OK button. What else happens depends on `status`:
  // - 401 (the session has expired): OK signs the user out. Guests silently get a new session instead.
  // - 410 (the guest already has a regular account): OK signs the user out.
  // - 426 (the app is outdated): OK opens the update's URL, which is read from `reply`.
  //
  // `session` is the token that was sent with the request. If the session has changed since then, nobody is
  // signed out.
  void CreateAlert(const QString& title, const QString& message, int status = 0, const QByteArray& reply = {},
                   const QString& session = {});
  Event<> OnSignOut;
  // Emitted when a retried request has finished, or when the user declines to retry. Listeners should reload
  // what the user owns, because the server may have processed the request.
  Event<> OnRetried;

  // Returns the session token, or an empty string if nobody is signed in.
  QString GetAuthToken();
  void WriteToken(const TokenModel& token);
  void ForgetToken() { authToken_.clear(); }

  static qint64 GetCurrentTimeStamp() { return ServerClock::Now(); }
  // Asks the server for its current time, in milliseconds since 1970.
  void GetServerTimeStamp(Callback<bool, qint64> callback);

  // These functions download files. All except DownloadZipTask() skip the download if the file already
  // exists. If an image can't be loaded, the callback gets a null image.
  void DownloadImage(const QString& url, const QString& folder, const QString& fileName,
                     Callback<const QImage&> callback);
  void DownloadTexture(const QString& url, const QString& filePath, Callback<const QImage&> callback);
  void DownloadZipTask(const QString& url, const QString& filePath, Callback<bool> callback);
  void Download(const QString& url, const QString& folder, const QString& fileName, Callback<bool> callback);

 private:
  // Deletes the least recently used images and videos until the cache is within its size limit. Call this
  // before anything is displayed, because a screen could be about to read one of the files.
  static void TrimDownloads();
  QString authToken_;
};
