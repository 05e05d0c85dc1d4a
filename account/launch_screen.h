#pragma once
#include "account/launch_screen_page_scroll.h"
#include "api/api_handler.h"
#include "api/models/home.h"
#include "shell/navigation/android_back.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"

// The landing screen, for users who aren't signed in or haven't finished setting up their account. In the
// latter case, opens the missing step, such as choosing a nickname.
class LaunchScreen : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, go_LaunchScreenPanel)
  PART(QQuickItem, contentTransformForCarouselBanners)
  PART(QQuickItem, dotsPanelTransform)
  PART(LaunchScreenPageScroll, launchPageScroll)

 public:
  LaunchScreen() : BackHandler(BackPriority::Landing) { backSound.clear(); }
  void OnBack() override { AndroidBack::QuitGame(); }

  Q_INVOKABLE void ExistingUserButtonAction() { OpenLoginForm({}, {}); }
  // Opens the login form with the email address and the password filled in.
  void OpenLoginForm(const QString& email, const QString& password);
  void OpenSignUpForm() { OpenPanel("Prefabs/Login/SignUpMainPanel"); }
  // Lets a new user choose a team. If a guest is already playing on this device, returns to the home screen
  // instead.
  Q_INVOKABLE void NewUserButtonAction();
  void CreateSelectionPanel();
  void ShowAccountDeactivatedDialogue();
  void LoadLaunchScene();

 protected:
  void OnFirstActive() override;

 private:
  void OpenNextStep();
  void OpenPanel(const QString& path);
  void ChooseTeam();
  void AddBanner(const BannerDetailsModel& banner, double x);
};
