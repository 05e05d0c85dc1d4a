#pragma once
#include "contests/contests_list.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The contest scene: all contests that can be joined or watched, and the user's own. Its tabs stay above what
// is opened from them, but for what needs the whole screen: the team builder, a chat.
class MultiContestManager : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBar)
  PART(ContestsList, allContests)
  PART(ContestsList, myContests)
  Q_PROPERTY(bool isCovered MEMBER isCovered NOTIFY isCoveredChanged)  // with its tabs

 public:
  enum Tab { All, MyContests, kTabs };
  static MultiContestManager* Get();  // none in other scenes
  const QString& HelpText() const { return helpText; }

  // The end of a team's making, however it came: what lies over the lists goes, and one of them is shown. The
  // contest that was joined opens there.
  static void ReturnTo(Tab tab, const QString& contest_id = {});

  // Contests belong to the season that is being played. There may be none: then its id is empty.
  void FindSeason(Callback<bool, const QString&> found);

  void OnOpened(const QVariantMap& data) override;

 signals:
  void isCoveredChanged();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  void SetHelpText(const QString& info);

  bool isCovered = false;
  QString season_id;
  QString helpText;  // how a team is made
};
