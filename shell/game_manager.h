#pragma once
#include <QObject>
#include <optional>

#include "shell/card_events.h"
#include "shell/collection_cache.h"
#include "shell/icons.h"
#include "shell/image_files.h"
#include "shell/waiting.h"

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

// The way to everything that lives for the whole run. Made once, at the start; what it offers stands in the
// headers above, by theme.
class GameManager : public QObject,
                    public CardEvents,
                    public CollectionCache,
                    public Icons,
                    public ImageFiles,
                    public LoadingSpinner {
 public:
  explicit GameManager(QObject* parent = nullptr);
  ~GameManager() override;
  static GameManager* GetInstance();  // none while the app goes down

  UIManager* const uiManager;
  SceneController* const sceneController;
  APIHandler* const apiHandler;
  DataHandler* const dataHandler;
  VIPManager* const vipManager;
  DailyReward* const dailyReward;
  DeepLinkManager* const deepLinkManager;
  NotificationManager* const notificationManager;
  AdsHelper* const adsHelper;

  // Starts the services and the launch downloads, while the launch film is on.
  void Initialize();
  // Asks for the record of who is signed in, until it has come: without it nobody knows where he belongs.
  void FindUser(Callback<> found);
  // The loading screen is through: finds the user's scene.
  void StartGame();
  bool IsGameLaunched() const { return isGameLaunched_; }

  // A payload that waits for its moment: the user must be known first.
  void SetPayLoadData(const QString& payload);
  void GameFinishLoading();

  bool IsTokenAvailable() const;
  // Playing as a guest, or still in his first steps: much of what involves others is closed.
  bool IsRegisteredUser() const;
  // Invites a guest to sign up.
  void CreateOnboardingAlert();
  // He has just got something that he would like to keep: he is invited when he is home again.
  bool claimedFreePWPack = false, claimedFreeSleeves = false;

  // The home tour's progress. They keep the screen covered, and tell whether the server took it.
  void OnBoardingCollectionStep(int stepCount, Callback<bool> ended = {});
  void OnBoardingLastStep(int stepCount, Callback<bool> ended = {});
  void HotShotTutorialCompleted();
  void PackBattleTutorialCompleted();

  void Logout();
  // The same for a member. A guest stays who he is, or nobody could ever reach his cards again: he goes to
  // where he can sign up, or in, if he has signed up already.
  void LogoutMember();
  // All that is held of the user, for another one comes.
  void ForgetUser();
  Event<> OnForget, OnLogout;  // for the rooms that have something of the user's
  void OnPasswordChanged(const QString& message);

  // The rank that the user reached in a contest, told once.
  void SendContestRankAnalytics();
  int user_rank = 0;

  QString storeDriven;  // what led the user to the store, for the analytics

 private:
  void PerformAction(const QString& action);
  void Enter();
  void GoToSignUp(bool hasSignedUp = false);
  bool LetGuestIn();
  bool FollowPayload(bool isStarting);

  bool isInitialized_ = false, isGameLaunched_ = false, isPayloadFollowed_ = false;
  QString payLoadData_;
};
