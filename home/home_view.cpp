#include "home/home_view.h"

#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"

void HomeView::OnFirstActive() {
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(
      true,
      {this, [this, curtain = sceneHandler->KeepCurtain()](const UserDetailsResponseModel*) { Fill(); }});
}

void HomeView::Fill() {
  GameManager* game = GameManager::GetInstance();
  const UserDetailsResponseModel& user = game->dataHandler->User();
  // Nothing more is asked of a newcomer: the bars are his from now on.
  if (game->dataHandler->GetLatestUserDetails() && user.on_boarding_v2 == 0)
    game->OnBoardingLastStep(user.on_boarding_step_count_v2);
  nickName = Markup::Escape(user.nick_name.toUpper());
  team = game->GetTeamName(user.team_id.toInt());
  game->GetProfilePic(user.profile_picture, true, user.nick_name,
                      {profilePic, [this](const Sprite& picture) { profilePic->SetSprite(picture); }});
  emit changed();
}

void HomeView::Open(SceneType scene, int tab) {
  SceneController::Get()->SwitchScene(scene, {{"loadTab", tab}});
}
