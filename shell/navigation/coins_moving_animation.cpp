#include "shell/navigation/coins_moving_animation.h"

#include "shell/navigation/scene_handler.h"

void CoinsMovingAnimation::Play(const QQuickItem* from) {
  if (auto* flight = FindBelow<CoinsMovingAnimation>(SceneHandler::Get()))
    emit flight->played(flight->mapFromItem(from, from->boundingRect().center()));
}

void CoinsMovingAnimation::Hide() {
  if (auto* flight = FindBelow<CoinsMovingAnimation>(SceneHandler::Get())) emit flight->hidden();
}
