#pragma once
#include "packwars/packwar_game_controller.h"
#include "packwars/packwar_userbattle_view.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The main screen for card battles, with one tab for starting a battle and one for the leaderboards. During a
// battle, the lobby or the arena covers the tabs.
class PackwarsViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabs)
  PART(PackwarUserbattleView, landing)
  Q_PROPERTY(PackwarGameController* game READ Game CONSTANT)

 public:
  enum Tab { Landing, LeaderBoard };
  static PackwarsViewController* Get();  // `nullptr` if another main screen is open

  PackwarGameController* Game() { return &game_; }
  // Opens the store for battle packs. `drivenFrom` tells analytics what led the user there: "StartBattle" or
  // "BattleAgain".
  void ShowStore(const QString& drivenFrom);
  // Closes the store, and looks for an opponent with the same kind of pack.
  void StartBattle(const PackDetail& pack);

  void OnOpened(const QVariantMap& data) override;
  // Asks the user to confirm that they want to leave a battle. The tutorial battle can't be left at all.
  LeaveQuestion AskBeforeLeaving(BarPart part) override;
  bool CanUse(BarPart part) override;

 protected:
  void OnCreated() override;

 private:
  bool IsFighting() const { return game_.GetStep() >= PackwarGameController::Versus; }
  QString Question() const;
  void LoadLandingScreen();

  PackwarGameController game_{this};
  QString shownQuestion_;  // text of the alert that asks whether the user wants to leave the battle
  // owner of the alert's callback; the alert closes when this object is deleted
  std::unique_ptr<QObject> questionOwner_;
};
