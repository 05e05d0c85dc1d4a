#pragma once
#include "packwars/packwar_game_controller.h"
#include "packwars/packwar_userbattle_view.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The scene of card battles: where they begin, how all players stand, and, over both, the battle itself.
class PackwarsViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabs)
  PART(PackwarUserbattleView, landing)
  Q_PROPERTY(PackwarGameController* game READ Game CONSTANT)

 public:
  enum Tab { Landing, LeaderBoard };
  static PackwarsViewController* Get();  // none in other scenes

  PackwarGameController* Game() { return &game_; }
  // Packs to buy, and those that he has. `drivenFrom` is what led him there, for the analytics:
  // "StartBattle", or "BattleAgain".
  void ShowStore(const QString& drivenFrom);
  // He has chosen one: the store goes, and somebody is found to fight.
  void StartBattle(const PackDetail& pack);

  void OnOpened(const QVariantMap& data) override;
  // Nobody slips out of a battle by accident, and out of his first one not at all.
  LeaveQuestion AskBeforeLeaving(BarPart part) override;
  bool CanUse(BarPart part) override;

 protected:
  void OnCreated() override;

 private:
  bool IsFighting() const { return game_.GetStep() >= PackwarGameController::Versus; }
  QString Question() const;
  void LoadLandingScreen();

  PackwarGameController game_{this};
  QString asked_;                   // whether he wants to leave what is going on, …
  std::unique_ptr<QObject> asker_;  // … which is no question any more once that is over
};
