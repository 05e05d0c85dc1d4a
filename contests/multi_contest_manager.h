#pragma once
#include "contests/contests_list.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The main screen for contests, with two tabs: all of the season's contests, and those that the user has
// joined. The tabs stay visible when another screen is opened from here, except for the team builder and
// chats, which cover the whole screen.
class MultiContestManager : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBar)
  PART(ContestsList, allContests)
  PART(ContestsList, myContests)
  // whether another screen, such as the team builder, covers both this screen and its tabs
  Q_PROPERTY(bool isCovered MEMBER isCovered NOTIFY changed)

 public:
  enum Tab { All, MyContests, kTabs };
  static MultiContestManager* Get();  // `nullptr` if another main screen is open
  const QString& HelpText() const { return helpText; }

  // Closes all screens above the lists, including the team builder, and shows the given tab. If `contest_id`
  // is set, also opens that contest, which the user has just joined.
  static void ReturnTo(Tab tab, const QString& contest_id = {});

  // Finds the ID of the current season, to which all contests belong. The ID is empty if there is no current
  // season.
  void FindSeason(Callback<bool, const QString&> found);

  void OnOpened(const QVariantMap& data) override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  void SetHelpText(const QString& info);

  bool isCovered = false;
  QString season_id;
  QString helpText;  // explains how to build a team
};
