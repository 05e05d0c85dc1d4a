#pragma once
#include "shell/navigation/general_base.h"

// The contest scene: all contests that can be joined or watched, and the user's own.
class MultiContestManager : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  enum Tab { All, MyContests };
  static MultiContestManager* Get();  // none in other scenes
  const QString& HelpText() const { return helpText; }

  // The end of a team's making, however it came: what lies over the lists goes, and one of them is shown. The
  // contest that was joined opens there.
  static void ReturnTo(Tab tab, const QString& contest_id = {});

 private:
  QString helpText;  // how a team is made
};
