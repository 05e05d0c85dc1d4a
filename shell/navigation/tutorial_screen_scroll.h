#pragma once
#include "engine/node.h"
#include "shell/navigation/hold.h"

// Base class for tutorials that are shown only once. Each tutorial has its own function here, which closes it
// and marks it as seen.
class TutorialScreenScroll : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnTutorialDestroy();  // closes the card hunt's tutorial
  Q_INVOKABLE void OnContestTutorialDestroy() { Close("ContestTutorial"); }
  Q_INVOKABLE void OnTradeTutorialDestroy() { Close("TradeTutorial"); }
  Q_INVOKABLE void OnPackBattleTutorialDestroy() { Close("PackBattleStaticTutorial"); }

 protected:
  void OnCreated() override;

 private:
  void Close(const char* preferenceKey);
  Hold cover_;
};
