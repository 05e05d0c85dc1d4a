#pragma once
#include "api/models/others.h"
#include "api/models/spin_wheel.h"
#include "engine/animator.h"
#include "engine/markup.h"
#include "engine/picture.h"
#include "home/home_middle_section_view.h"
#include "home/home_modules_controller.h"
#include "home/home_offers.h"
#include "home/newest_album.h"
#include "home/streak_row.h"
#include "shell/navigation/general_base.h"

// The home screen, with the user's profile, the activities, the daily rewards and the offers.
class HomeView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profilePic)
  PART(Picture, teamLogo)
  PART(HomeMiddleSectionView, homeMiddleSectionView)
  PART(HomeModulesController, homeModulesController)
  PART(StreakRow, streakRow)
  PART(HomeOffers, offers)
  PART(Animator, animatorComponent)
  // escaped, so that labels don't interpret it as markup
  Q_PROPERTY(QString nickName MEMBER nickName NOTIFY changed)
  Q_PROPERTY(QString team MEMBER team NOTIFY changed)
  Q_PROPERTY(int cardsCount MEMBER cardsCount NOTIFY changed)
  Q_PROPERTY(int xpCount MEMBER xpCount NOTIFY changed)
  Q_PROPERTY(int badgesCount MEMBER badgesCount NOTIFY changed)
  Q_PROPERTY(QString albumName READ AlbumName NOTIFY changed)  // name of the newest album
  Q_PROPERTY(int percentage READ Percentage NOTIFY changed)    // completion of the newest album, in percent

 public:
  void OnOpened(const QVariantMap& data) override;
  void ReturnToStart() override { homeMiddleSectionView->OnActivitiesTab(true); }
  void SetCovered(bool covered) override {
    offers->SetCovered(covered);
    homeModulesController->SetCovered(covered);
  }
  void OnAddSubView() override { subScreenCover = Cover(); }
  void OnRemoveLastSubView() override;
  Q_INVOKABLE void OpenStore();
  Q_INVOKABLE void OpenProfileView();
  Q_INVOKABLE void OpenFreeCoins();
  Q_INVOKABLE void LoadSpinWheel();

 protected:
  void OnFirstActive() override;

 private:
  void LoadForUser();
  void UpdateUserDetails();
  void UpdateScore();
  void PlayLaunchAnimations();
  void CallSpinWheelAPI();
  void InstantiateSpin();

  QString AlbumName() const { return Markup::Escape(album.name); }
  int Percentage() const { return album.percentage; }

  QString nickName, team;
  int cardsCount = 0, xpCount = 0, badgesCount = 0;
  NewestAlbum album;
  bool isUserLoaded = false;
  Others deepLinkData;
  bool opensRewardsTab = false;  // whether a deep link leads to the REWARDS tab
  std::optional<WheelsData> mSpinsData;
  Hold subScreenCover;  // marks the home screen as covered while a sub-screen is open
};
