#pragma once
#include "account/launch_screen_page_scroll.h"
#include "api/api_handler.h"
#include "api/models/home.h"
#include "api/models/sign_in.h"
#include "api/models/user.h"
#include "shell/navigation/android_back.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

// Where the landing screen takes a user who has a session.
enum class LandingStep { Team, SignUp, SignIn, Home };
LandingStep NextLandingStep(const UserDetailsResponseModel& user, const TokenModel& token);

// The main screen of the login scene: everybody without a finished session comes by here.
class LaunchScreen : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, go_LaunchScreenPanel)
  PART(QQuickItem, contentTransformForCarouselBanners)
  PART(QQuickItem, dotsPanelTransform)
  PART(LaunchScreenPageScroll, launchPageScroll)

 public:
  LaunchScreen() : BackStop(BackOrder::Landing) {}
  void OnBack() override { AndroidBack::QuitGame(); }

  Q_INVOKABLE void ExistingUserButtonAction();
  Q_INVOKABLE void NewUserButtonAction(bool deleteTokenData);
  // Somebody who has played here as a guest goes home; false when there is nobody.
  bool GoOnAsGuest();
  void CreateSelectionPanel();
  void ShowAccountDeactivatedDialogue();
  void LoadLaunchScene();

  // Gives the device a new guest session; reports whether there is one now.
  static void SignInAsGuest(Callback<bool> callback);

 protected:
  void OnFirstActive() override;

 private:
  void Route(const UserDetailsResponseModel* user, const TokenModel& token);
  void AddBanner(const BannerDetailsModel& banner, double x);
};
