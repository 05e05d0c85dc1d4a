#pragma once
#include "minigames/hot_shot_game_play_controller.h"

// What a newcomer reads in his first game. His first two balls fly only when they are aimed well, so both go
// in.
class HotShotTutorial : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(HotShotGamePlayController, field)
  Q_PROPERTY(QString text MEMBER text_ NOTIFY changed)
  Q_PROPERTY(bool isShown READ IsShown NOTIFY changed)  // a hand shows how to pull
  Q_PROPERTY(
      QPointF target READ GetTarget NOTIFY changed)  // from where he takes the ball to where he lets go
 public:
  Q_INVOKABLE void SkipTutorial();

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void ShowInGameTutorial(const QString& text);
  void OnReady();
  void OnAimed();
  bool IsShown() const;
  QPointF GetTarget() const;

  QString text_;
  bool wasRight_ = false;
};
