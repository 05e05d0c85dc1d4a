#pragma once
#include "collection/showcase_table_view.h"
#include "engine/picture.h"
#include "engine/scroll_view.h"
#include "shell/navigation/general_base.h"

enum class CommonRewardType;
struct Achievement;
struct TeamDetailsModel;
struct UserDetailsResponseModel;

// The user's own profile, with their picture, team, counters, achievements and showcase.
class ProfileView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profilePic)
  PART(Picture, teamLogo)
  PART(ScrollView, achievementPanel)
  PART(QQuickItem, achievementCellTrans)
  PART(ShowcaseTableView, showcaseTable)
  // The names are escaped, so that labels don't interpret them as markup.
  Q_PROPERTY(QString playerNameText MEMBER playerNameText NOTIFY changed)
  Q_PROPERTY(QString teamNameText MEMBER teamNameText NOTIFY changed)
  Q_PROPERTY(QString coinsCountText MEMBER coinsCountText NOTIFY changed)
  Q_PROPERTY(QString cardsCountText MEMBER cardsCountText NOTIFY changed)
  Q_PROPERTY(QString xpCountText MEMBER xpCountText NOTIFY changed)
  Q_PROPERTY(QString tradeCountText MEMBER tradeCountText NOTIFY changed)
  Q_PROPERTY(QString achievementCountText MEMBER achievementCountText NOTIFY changed)
  // whether the achievements have finished loading and there are none
  Q_PROPERTY(bool hasNoAchievements MEMBER hasNoAchievements NOTIFY changed)

 public:
  Q_INVOKABLE void AchievementsTabSelection();
  Q_INVOKABLE void ShowcaseTabSelection();
  Q_INVOKABLE void OnEditAction();
  Q_INVOKABLE void OnProfilePicAction();
  Q_INVOKABLE void OnTeamAction();
  Q_INVOKABLE void OnInfoButtonAction();

 protected:
  void OnFirstActive() override;

 private:
  void ShowUser(const UserDetailsResponseModel& user);
  void OnScoreUpdate(CommonRewardType kind, int amount);
  Task ShowAchievements(std::vector<Achievement> achievements);
  void AutoScroll();
  void ChangeImage(const QString& picture);
  void ChangeTeam(const TeamDetailsModel& team);

  QString playerNameText, teamNameText, coinsCountText, cardsCountText, xpCountText, tradeCountText,
      achievementCountText;
  bool hasNoAchievements = false;
  RunningTask addingRows;
  QPointer<QQuickItem> firstClaimable;  // the row to scroll to: the first achievement with a badge to claim
};
