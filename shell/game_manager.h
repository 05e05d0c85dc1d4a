#pragma once
#include <QObject>
#include <optional>

#include "shell/busy_indicator.h"
#include "shell/card_events.h"
#include "shell/collection_cache.h"
#include "shell/icons.h"
#include "shell/image_files.h"

class AdsHelper;
class APIHandler;
class DailyReward;
class DataHandler;
class DeepLinkManager;
class NotificationManager;
class Permissions;
class SceneController;
class UIManager;
class VIPManager;
struct UserDetailsResponseModel;

// Owns the objects that exist as long as the app runs, and gives access to them. Created once, at startup.
class GameManager : public QObject,
                    public CardEvents,
                    public CollectionCache,
                    public Icons,
                    public ImageFiles,
                    public LoadingSpinner {
 public:
  explicit GameManager(QObject* parent = nullptr);
  ~GameManager() override;
  static GameManager* GetInstance();  // nullptr while the app is shutting down

  UIManager* const uiManager;
  SceneController* const sceneController;
  APIHandler* const apiHandler;
  DataHandler* const dataHandler;
  VIPManager* const vipManager;
  DailyReward* const dailyReward;
  DeepLinkManager* const deepLinkManager;
  NotificationManager* const notificationManager;
  AdsHelper* const adsHelper;

  // Starts downloading the list of teams and their logos while the launch video is playing.
  void Initialize();
  // Loads the signed-in user's record, unless it is already loaded or nobody is signed in. If this fails,
  // asks the user to retry, because the app can't choose a screen without the record.
  void LoadCurrentUser(Callback<> found);
  // Opens the user's first scene. Called when the loading bar is full.
  void StartGame();
  bool IsGameLaunched() const { return isGameLaunched_; }

  // Stores the payload of a push notification or campaign until GameFinishLoading() can open its screen,
  // which requires a signed-in user.
  void SetPayLoadData(const QString& payload);
  void GameFinishLoading();

  bool IsTokenAvailable() const;
  // Returns false for guests and during the first tutorial. Most features that involve other users are then
  // unavailable.
  bool IsRegisteredUser() const;
  // Invites a guest to sign up, or to sign in if they have already signed up.
  void CreateOnboardingAlert();
  // true if the user has just claimed their free battle pack or free covers; the home screen then invites
  // guests to sign up
  bool claimedFreePWPack = false, claimedFreeSleeves = false;

  // whether Facebook has been notified since the app started that the app is active
  bool isFacebookNotified = false;

  // These functions save the user's progress in the home screen's tutorial. They block the screen until the
  // server replies, and `ended` receives whether the progress was saved.
  void OnBoardingCollectionStep(int stepCount, Callback<bool> ended = {});
  void OnBoardingLastStep(int stepCount, Callback<bool> ended = {});
  // These functions mark a game's tutorial as completed on the server, without blocking the screen.
  void HotShotTutorialCompleted();
  void PackBattleTutorialCompleted();

  void Logout();
  // Logs a member out. Guests would lose their cards forever, so they are taken to the sign-up form instead,
  // or to the login form if they have signed up but not signed in yet.
  void LogoutOrSignUp();
  // Clears all user data from memory. Call this before another user signs in.
  void ForgetUser();
  // OnLogout is emitted when the user logs out. OnForget is emitted on logout, too, and when another user
  // signs in; listeners must then delete the previous user's data.
  Event<> OnForget, OnLogout;
  void OnPasswordChanged(const QString& message);

  // Reports the user's latest contest rank to analytics, unless it has already been reported.
  void SendContestRankAnalytics();
  int user_rank = 0;

  QString storeDriven;  // what led the user to the store, for analytics

 private:
  void PerformAction(const QString& action);
  void OpenFirstScene();
  void GoToSignUp(bool hasSignedUp);
  bool RenewGuestSession();
  bool FollowPayload(bool isStarting);

  bool isInitialized_ = false, isGameLaunched_ = false, isPayloadFollowed_ = false;
  QString payLoadData_;
};
