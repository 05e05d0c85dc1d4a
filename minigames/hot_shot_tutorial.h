#pragma once
#include "minigames/hot_shot_game_play_controller.h"

// The tutorial in a new user's first game. For the first two shots, the ball can only be thrown if it is
// aimed correctly, so both go in.
class HotShotTutorial : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(HotShotGamePlayController, field)
  Q_PROPERTY(QString text MEMBER text_ NOTIFY changed)
  Q_PROPERTY(bool isHandShown READ IsHandShown NOTIFY changed)
  // The point to which the user must pull the ball, relative to the ball's initial position.
  Q_PROPERTY(QPointF target READ GetTarget NOTIFY changed)
 public:
  Q_INVOKABLE void SkipTutorial();

 protected:
  void OnCreated() override;

 private:
  void ShowInGameTutorial(const QString& text);
  void OnReady();
  void OnAimed();
  bool IsHandShown() const;
  QPointF GetTarget() const;

  QString text_;
  bool wasAimAccepted_ = false;
};
