#pragma once
#include "engine/node.h"
#include "shell/navigation/hold.h"

// A lesson that is shown once. Its closing button calls the operation of its feature, which remembers that.
class TutorialScreenScroll : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnTutorialDestroy();  // the map's
  Q_INVOKABLE void OnContestTutorialDestroy() { Close("ContestTutorial"); }
  Q_INVOKABLE void OnTradeTutorialDestroy() { Close("TradeTutorial"); }
  Q_INVOKABLE void OnPackBattleTutorialDestroy() { Close("PackBattleStaticTutorial"); }

 protected:
  void OnCreated() override;

 private:
  void Close(const char* seen);
  Hold cover_;
};
